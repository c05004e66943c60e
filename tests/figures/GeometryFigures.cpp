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

using Graph = Graphs::Graph<Graphs::GraphVertex<>>;

/// So many edges come one by one, between the vertices whose numbers `ends` gives; then the vertices go one by one.
void BuildAndEmpty(benchmark::State& state, int vertexCount, auto ends) {
    for (auto _ : state) {
        Graph graph;
        Graph::VertexList vertices(vertexCount);
        for (auto& vertex : vertices) vertex = graph.AddVertex();
        for (int edge = 0; graph.EdgeCount() < state.range(0); ++edge)
            if (const auto [a, b] = ends(edge); a != b) graph.AddEdge(vertices[a], vertices[b], edge % 2);
        graph.RemoveVertices(vertices);
    }
}

void GraphOfAChain(benchmark::State& state) {
    BuildAndEmpty(state, int(state.range(0)) + 1, [](int edge) { return std::pair(edge, edge + 1); });
}
BENCHMARK(GraphOfAChain)->Apply(AndTenTimesAsMany);

/// Where a search through a vertex's neighbours would show.
void GraphOfAStar(benchmark::State& state) {
    const int hub = int(state.range(0)); // it goes last
    BuildAndEmpty(state, hub + 1, [hub](int edge) { return std::pair(hub, edge); });
}
BENCHMARK(GraphOfAStar)->Apply(AndTenTimesAsMany);

/// Four edges for each vertex. The larger one outgrows the processor's cache, and mostly measures that.
void GraphOfRandomEdges(benchmark::State& state) {
    const int count = int(state.range(0)) / 4;
    std::mt19937 random;
    BuildAndEmpty(state, count, [&](int) { return std::pair{random() % count, random() % count}; });
}
BENCHMARK(GraphOfRandomEdges)->Apply(AndTenTimesAsMany);

} // namespace
} // namespace Orvel::ToolKit
