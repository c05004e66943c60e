/*
 * Runs the whole game headless and measures what one parental gate costs in time and in heap
 * memory. GateOpens hands Run a start callback; the coroutine it returns starts the game, opens
 * and closes gate after gate, writes its figures into the benchmark's state and quits the world,
 * which lets Run return.
 */
#include "corvane/app/Application.h"
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"
#include "corvane/input/Input.h"
#include "corvane/scene/World.h"
#include "game/StartGame.h"
#include "menus/parental_gate/IParentalGateMenu.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <filesystem>
#include <malloc.h>

using namespace Corvane;
using namespace Orvel::ToolKit::StandardMenus;

namespace {

constexpr int gates = 1000;

/// Opens gates over the game that waits for its play button, and closes each with Escape.
Task<> OpenGates(benchmark::State* state) {
    co_await Orvel::Yumbalo::StartGame();
    while (Time().unscaled < 5) co_await NextFrame();
    std::vector<double> microseconds;
    // Room for all the times is taken before the first reading of the heap, so the vector's growth
    // can't pass for memory left by gates.
    microseconds.reserve(gates);
    double memory = 0;
    for (int gate = 0; gate < gates; ++gate) {
        // The first 100 gates only warm up. What they allocate once and keep is already in this
        // reading, and the growth after it is divided by the other 900.
        if (gate == 100) memory = double(mallinfo2().uordblks);
        const auto before = std::chrono::steady_clock::now();
        if (!world->container->Resolve<IParentalGateMenu>().Show(ParentalGateConfig(), {}))
            state->SkipWithError("a gate didn't open");
        co_await NextFrame();
        const std::chrono::duration<double, std::micro> took = std::chrono::steady_clock::now() - before;
        microseconds.push_back(took.count());

        // These frames lie outside the timed span and give the gate time to go before the next one
        // opens.
        for (auto kind : {DeviceEvent::Kind::KeyDown, DeviceEvent::Kind::KeyUp}) Input::Feed({kind, 0, {}, "Escape"});
        for (int frame = 0; frame < 3; ++frame) co_await NextFrame();
    }
    state->counters["bytes_left_by_each"] = (double(mallinfo2().uordblks) - memory) / (gates - 100);
    // Has to come before the sort, which puts the quickest gate in front.
    state->counters["first_us"] = microseconds.front();
    std::ranges::sort(microseconds);
    state->counters["median_us"] = microseconds[gates / 2];
    world->Quit();
}

/// The frame in which a gate opens, without drawing.
void GateOpens(benchmark::State& state) {
    // Needs a name, because `arguments` holds only a pointer to its characters.
    const std::string data = (std::filesystem::temp_directory_path() / "figures").string();
    const char* arguments[] = {"--headless", "--data", data.c_str()};
    for (auto _ : state)
        Run({.name = "figures",
             .id = "figures",
             .version = "1",
             .content = {ORVEL_ASSETS, ORVEL_CONTENT},
             .start = [&] { return OpenGates(&state); },
             .endsItself = true},
            arguments);
}
BENCHMARK(GateOpens)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
