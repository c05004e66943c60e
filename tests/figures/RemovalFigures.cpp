/*
 * Measures how the cost of destroying many objects at once depends on their components, on the
 * order of removal and on whether they share a parent. Each benchmark passes Remove a count and a
 * function that equips one object; Remove builds the objects with the clock stopped, then times
 * their destruction together with the frame that follows.
 */
#include "corvane/core/Register.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/physics/Collider2D.h"
#include "corvane/scene/World.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <random>

using namespace Corvane;

namespace {

// Passed as the first benchmark argument, so state.range(0) is compared with these values.
enum Order { OldestFirst, NewestFirst, Shuffled };

/// Destroys so many objects in one frame; "each" is the processor time for one of them.
void Remove(benchmark::State& state, int count, void (*equip)(SceneObject&)) {
    World world;
    // The parent is made once and stays through all iterations; only its children go.
    Transform* parent = state.range(1) ? &world.Create("parent").GetTransform() : nullptr;
    std::vector<SceneObject*> objects;
    for (auto _ : state) {
        state.PauseTiming();
        objects.clear();
        for (int i = 0; i < count; ++i) equip(*objects.emplace_back(&world.Create("o", parent)));
        if (state.range(0) == NewestFirst) std::ranges::reverse(objects);
        // A new generator with its default seed shuffles the same way each time, so runs stay
        // comparable.
        if (state.range(0) == Shuffled) std::ranges::shuffle(objects, std::mt19937());
        state.ResumeTiming();

        for (SceneObject* object : objects) world.Destroy(object);
        // Timed along with the calls, so that work put off until the frame counts too.
        world.Frame(0.016f);
        benchmark::DoNotOptimize(DrawOrder::LowestFirst());
    }
    // The rate is count times iterations per second, and inverting it gives seconds per object: 5
    // iterations of 10,000 in 50 ms make 1 µs.
    state.counters["each"] = {double(count),
                              benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert};
}

// A fixed number of iterations keeps the library from repeating until it has measured enough,
// which would repeat the untimed building as well.
void InEveryWay(benchmark::internal::Benchmark* figure) {
    figure->ArgNames({"order", "children"})->ArgsProduct({{OldestFirst, NewestFirst, Shuffled}, {false, true}});
    figure->Iterations(5)->Unit(benchmark::kMillisecond);
}

void RemovalOf10000Sprites(benchmark::State& state) {
    Remove(state, 10'000, [](SceneObject& object) { object.Add<SpriteRenderer>(); });
}
BENCHMARK(RemovalOf10000Sprites)->Apply(InEveryWay);

void RemovalOf10000Colliders(benchmark::State& state) {
    Remove(state, 10'000, [](SceneObject& object) { object.Add<BoxCollider2D>(); });
}
BENCHMARK(RemovalOf10000Colliders)->Apply(InEveryWay);

// Bare objects, which show the cost without any added component.
void RemovalOf100000Objects(benchmark::State& state) {
    Remove(state, 100'000, [](SceneObject&) {});
}
BENCHMARK(RemovalOf100000Objects)->Apply(InEveryWay);

// Its routine waits far longer than the few frames of 0.016 s last, so it is still waiting when
// its object goes.
struct Idler : Component {
    FIELDS(Idler)
    Routine Idle() { co_yield Seconds(100); }
    void Wake() override { Run(Idle()); }
};

void RemovalOf10000WithRoutines(benchmark::State& state) {
    Register<Idler>();
    Remove(state, 10'000, [](SceneObject& object) { object.Add<Idler>(); });
}
BENCHMARK(RemovalOf10000WithRoutines)->Apply(InEveryWay);

} // namespace
