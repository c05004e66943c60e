#include "graphics/curves/Bezier2D.h"
#include "graphics/graph/Graph.h"

#include <benchmark/benchmark.h>
#include <random>

namespace Orvel::ToolKit {
namespace {

/// Ten times as much may take 25 times as long.
void AndTenTimesAsMany(benchmark::internal::Benchmark* figure) {
    figure->Arg(10'000)->Arg(100'000)->Unit(benchmark::kMillisecond);
}

/// A looping stroke that wobbles by a pixel.
void FitStroke(benchmark::State& state, float stepInTime) {
    std::mt19937 random;
    std::uniform_real_distribution<float> wobble(-1, 1);
    std::vector<Corvane::Vector2> points;
    for (int i = 0; i < state.range(0); ++i) {
        const float t = float(i) * stepInTime;
        points.push_back({400 * std::cos(t) + wobble(random), 300 * std::sin(1.618f * t) + wobble(random)});
    }
    for (auto _ : state) benchmark::DoNotOptimize(Utilities::Spline::Bezier2D::Fit(points, 8));
}

void FitOfADenserStroke(benchmark::State& state) { FitStroke(state, 20 / float(state.range(0))); }
BENCHMARK(FitOfADenserStroke)->Apply(AndTenTimesAsMany);

void FitOfALongerStroke(benchmark::State& state) { FitStroke(state, 0.01f); }
BENCHMARK(FitOfALongerStroke)->Apply(AndTenTimesAsMany);

/// The point that a curve misses most is always in the outermost turn.
void FitOfASpiral(benchmark::State& state) {
    std::vector<Corvane::Vector2> points;
    for (int i = 0; i < state.range(0); ++i) {
        const float t = float(i) * 0.01f;
        points.push_back(Corvane::Vector2{std::cos(t), std::sin(t)} * (10 + 5 * t));
    }
    for (auto _ : state) benchmark::DoNotOptimize(Utilities::Spline::Bezier2D::Fit(points, 8));
}
BENCHMARK(FitOfASpiral)->Apply(AndTenTimesAsMany);

/// So many edges, four for each vertex, come one by one; then the vertices go one by one.
void GraphBuiltAndEmptied(benchmark::State& state) {
    using Graph = Graphs::Graph<Graphs::GraphVertex<>>;
    for (auto _ : state) {
        std::mt19937 random;
        Graph graph;
        Graph::VertexList vertices(state.range(0) / 4);
        for (auto& vertex : vertices) vertex = graph.AddVertex();
        while (graph.EdgeCount() < state.range(0)) {
            const auto &a = vertices[random() % vertices.size()], &b = vertices[random() % vertices.size()];
            if (a != b) graph.AddEdge(a, b, random() % 2);
        }
        graph.RemoveVertices(vertices);
    }
}
BENCHMARK(GraphBuiltAndEmptied)->Apply(AndTenTimesAsMany);

} // namespace
} // namespace Orvel::ToolKit
