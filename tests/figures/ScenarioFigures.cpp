/*
 * Measures what script playback costs per frame, once for a steady load of parallel threads and
 * once for scripts made to be as heavy as possible. Both benchmarks make a World, fill a script
 * asset and let PlayerOf attach it to a new player; after that, each call of world.Frame moves the
 * script on.
 */
#include "../scenario/HostileScripts.h"
#include "corvane/assets/OwnAsset.h"
#include "corvane/core/Log.h"
#include "corvane/scene/World.h"
#include "scenario/ScenarioTypes.h"
#include "scenario/player/ScenarioPlayer.h"

#include <benchmark/benchmark.h>
#include <ctime>

namespace Orvel::ToolKit::Scenario {
namespace {

using namespace Corvane;
using namespace HostileScripts;

// Works on the global `world`, so a World has to be made before the call. The script's lines are
// filled in before it too.
ScenarioPlayer& PlayerOf(TextWithFieldsAsset& script) {
    RegisterScenarioTypes();
    auto& player = world->Create("Player").Add<ScenarioPlayer>();
    player.SourceCode = &script;
    return player;
}

/// A frame of ten endless threads of 20 lines each may cost 0.4 ms.
void TenScriptThreads(benchmark::State& state) {
    World world;
    OwnAsset<TextWithFieldsAsset> script;
    Lines& lines = script.Get().Lines = Numbered(10, "[x{0}] := 0");
    for (int thread = 0; thread < 10; ++thread) {
        // Each thread gets this head and 5 rounds of the 4 indented lines below, which makes its
        // 20 lines. Format puts the thread's number into the variable, so that each thread counts
        // in its own.
        lines.push_back("nested -1 thread=t");
        for (int i = 0; i < 5; ++i)
            for (const char* line :
                 {"\t[x{0}] := [x{0}] + 0.25", "\tif [x{0}] > -1", "\t\t[y]$ := [x{0}] * 0.5:1.5", "\t// goes on"})
                lines.push_back(Format(line, thread));
    }
    const ScenarioPlayer& player = PlayerOf(script.Get());
    // The first frame stays outside the loop, so the start of the script isn't timed.
    world.Frame(1 / 60.f);
    for (auto _ : state) world.Frame(1 / 60.f);
    // Threads that had ended would cost nothing and make the figure look better than it is.
    if (player.Threads().size() != 10) state.SkipWithError("the threads have ended");
}
BENCHMARK(TenScriptThreads)->Unit(benchmark::kMillisecond);

/// The longest frame before a hostile script is ended, in processor time, should stay below 33 ms.
void HostileScript(benchmark::State& state) {
    const Script hostile = All().at(std::size_t(state.range()));
    // Swallows the log while hostile scripts run; the former handler comes back after the loop.
    const LogHandler formerHandler = SetLogHandler([](LogLevel, const std::string&) {});
    std::clock_t longest = 0;
    for (auto _ : state) {
        World world;
        OwnAsset<TextWithFieldsAsset> script;
        script.Get().Lines = hostile.lines;
        script.Get().Objects.patches.assign(9'000, "Nowhere");
        script.Get().Objects.patches[0] = "";
        const ScenarioPlayer& player = PlayerOf(script.Get());
        for (int i = 0; i < 500; ++i) world.Create("Child", &player.GetTransform());
        // A frame runs before the first question, so the one that starts the script is measured
        // too. The loop counts on the player to end the script.
        do {
            const std::clock_t begin = std::clock();
            world.Frame(1 / 60.f);
            // std::clock counts the processor time of the whole process. Only the slowest frame is
            // kept, as an average would hide it.
            longest = std::max(longest, std::clock() - begin);
        } while (player.IsPlaying());
    }
    SetLogHandler(formerHandler);
    state.SetLabel(hostile.name);
    state.counters["longest_ms"] = 1000.0 * double(longest) / CLOCKS_PER_SEC;
}
// DenseRange includes its upper end, hence the - 1: one benchmark for each script.
BENCHMARK(HostileScript)->DenseRange(0, int(All().size()) - 1)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Orvel::ToolKit::Scenario
