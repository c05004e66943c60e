/*
 * Measures the engine's basic work: frames with many callbacks, routines, tasks, tweens or
 * particles, then events and copies of objects. The operators new and delete below count
 * allocations for the whole program. Each benchmark fills a Measured world first and then hands
 * Rounds the work to repeat, so building the scene counts neither as time nor as allocations.
 */
#include "Allocations.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/animation/Tween.h"
#include "corvane/core/Event.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"
#include "corvane/scene/World.h"

#include <benchmark/benchmark.h>
#include <cstdlib>
#include <new>

using namespace Corvane;

std::size_t allocations = 0;
// Replaces the global operator, so allocations by the engine and the standard library are counted
// too; the standard operator new[] comes through here as well.
void* operator new(std::size_t size) {
    ++allocations;
    return std::malloc(size);
}
// Memory comes from malloc, so delete has to give it back with free; the form with a size is
// replaced along with it.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

struct Mover : Component {
    FIELDS(Mover, speed)
    float speed = 1, way = 0;
    void Update() override { way += speed * Time().delta; }
};
struct Item {
    FIELDS(Item, name, amount)
    std::string name = "dish";
    int amount = 1;
};
struct Piece : Component {
    FIELDS(Piece, a, b, items, title, size)
    Ref<Piece> a, b;
    std::vector<Item> items;
    // With 27 characters it is too long for the small buffer inside the usual std::string, so a
    // copy of a piece has to allocate.
    std::string title = "a longer title of the piece";
    float size = 1;
};
struct Hearer : Component {
    FIELDS(Hearer)
    int heard = 0;
    void Hear(int value) { heard += value; }
    Routine Once() {
        ++heard;
        co_yield OneFrame();
        ++heard;
    }
    Routine AtOnce() {
        ++heard;
        // Makes this a coroutine although it waits for nothing.
        co_return;
    }
    Routine Forever() {
        while (true) co_yield OneFrame();
    }
    Task<> TaskForever() {
        while (true) co_await NextFrame();
    }
};

/// A world for one measurement; reports heap allocations per round besides the time.
class Measured {
public:
    explicit Measured(benchmark::State& state) : state(state) {
        Register<Mover, Item, Piece, Hearer>();
        SetLogHandler([](LogLevel, const std::string&) {});
    }
    template<class Round> void Rounds(Round round) {
        for (int i = 0; i < 100; ++i) round(); // lists grow to their lasting size
        // Read after the 100 rounds, so what they allocate is left out of the average.
        std::size_t before = allocations;
        for (auto _ : state) round();
        state.counters["allocations"] = double(allocations - before) / double(state.iterations());
    }
    World world;

private:
    benchmark::State& state;
};

void FrameWith1000Callbacks(benchmark::State& state) {
    Measured measured(state);
    for (int i = 0; i < 1000; ++i) measured.world.Create("o").Add<Mover>();
    measured.Rounds([&] { measured.world.Frame(0.016f); });
}
BENCHMARK(FrameWith1000Callbacks);

void FrameWith1000Routines(benchmark::State& state) {
    Measured measured(state);
    for (int i = 0; i < 1000; ++i) {
        auto& hearer = measured.world.Create("o").Add<Hearer>();
        hearer.Run(hearer.Forever());
    }
    measured.Rounds([&] { measured.world.Frame(0.016f); });
}
BENCHMARK(FrameWith1000Routines);

void FrameWith1000Tasks(benchmark::State& state) {
    Measured measured(state);
    for (int i = 0; i < 1000; ++i) measured.world.Create("o").Add<Hearer>().TaskForever().Forget();
    measured.Rounds([&] { measured.world.Frame(0.016f); });
}
BENCHMARK(FrameWith1000Tasks);

void FrameWith100Tweens(benchmark::State& state) {
    Measured measured(state);
    for (int i = 0; i < 100; ++i) {
        Transform& target = measured.world.Create("o").GetTransform();
        // The loop has no end, so the tweens last through however many rounds the benchmark runs;
        // one pass takes 0.3 + 0.3 seconds, about 38 frames.
        Tweens::Sequence()
            .Append(Tweens::Scale(target, 2, 0.3f).OnUpdate([] {}))
            .Append(Tweens::Move(target, {1, 1}, 0.3f))
            .SetLoops(-1, LoopMode::Yoyo);
    }
    measured.Rounds([&] { measured.world.Frame(0.016f); });
}
BENCHMARK(FrameWith100Tweens);

void FrameWith1000Particles(benchmark::State& state) {
    Measured measured(state);
    Sprite sprite;
    sprite.pixels = {0, 0, 9, 9};
    for (int i = 0; i < 10; ++i) {
        auto& confetti = measured.world.Create("o").Add<ParticleSystem>();
        confetti.sprites = {&sprite};
        confetti.loop = true;
        confetti.rate = 100;
    }
    measured.Rounds([&] { measured.world.Frame(0.016f); });
}
BENCHMARK(FrameWith1000Particles);

void EventWith10Subscribers(benchmark::State& state) {
    Measured measured(state);
    Event<int> event;
    for (int i = 0; i < 10; ++i) event.Add(&measured.world.Create("o").Add<Hearer>(), &Hearer::Hear);
    measured.Rounds([&] { event(1); });
}
BENCHMARK(EventWith10Subscribers);

void RoutineStartedAndEnded(benchmark::State& state) {
    Measured measured(state);
    auto& hearer = measured.world.Create("o").Add<Hearer>();
    measured.Rounds([&] { hearer.Run(hearer.AtOnce()); });
}
BENCHMARK(RoutineStartedAndEnded);

void ThousandRoutinesOverOneFrame(benchmark::State& state) {
    Measured measured(state);
    auto& hearer = measured.world.Create("o").Add<Hearer>();
    measured.Rounds([&] {
        for (int i = 0; i < 1000; ++i) hearer.Run(hearer.Once());
        // Carries the routines past their one wait, so that a round leaves none behind for the
        // next.
        measured.world.Frame(0.016f);
    });
}
BENCHMARK(ThousandRoutinesOverOneFrame);

void CopyOf20Objects(benchmark::State& state) {
    Measured measured(state);
    SceneObject& root = measured.world.Create("template");
    root.SetActive(false);
    SceneObject* at = &root;
    Piece* last = nullptr;
    for (int i = 0; i < 20; ++i) {
        // Makes chains of four: 1 to 3 hang below the root, one under the other, 4 starts a new
        // chain at the root, and so on up to 19.
        if (i > 0) at = &measured.world.Create("child", i % 4 == 0 ? &root.GetTransform() : &at->GetTransform());
        for (int k = 0; k < 2; ++k) {
            Piece& piece = at->Add<Piece>();
            // One reference leads to the piece made before, also across objects, and the other to
            // the piece itself, so the tree is full of references to its own parts.
            piece.a = last;
            piece.b = last = &piece;
        }
        last->items.resize(2);
    }
    measured.Rounds([&] {
        measured.world.Destroy(&measured.world.Copy(root));
        // The frame gives the world the occasion to clear the destroyed copy away, so copies don't
        // pile up.
        measured.world.Frame(0.016f);
    });
}
BENCHMARK(CopyOf20Objects);

} // namespace
