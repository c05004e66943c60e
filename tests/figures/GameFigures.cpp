/*
 * Runs the whole game headless and reports how long its frames take and how many of them allocate.
 * Measure prepares a data folder and calls Run; the start task opens the game and adds a Watch,
 * which collects 3000 frames and quits. Measure and Watch are linked by the variables below, so
 * Measure sets the drawing flag and empties the figures before a run.
 */
#include "../corvane/TemporaryFolder.h"
#include "Allocations.h"
#include "corvane/Resident.h"
#include "corvane/app/Application.h"
#include "corvane/app/Overlays.h"
#include "corvane/core/Register.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/World.h"
#include "corvane/system/Preferences.h"
#include "corvane/ui/Button.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "game/StartGame.h"
#include "storage/server/SampleStorage.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <filesystem>

using namespace Corvane;

namespace {

constexpr int fullestLevel = 8; // three customers and two belts
constexpr std::size_t framesToMeasure = 3000;

// The first goes from Measure to Watch, the second from Watch to GameFrameWithIcon.
bool draws, iconDances;
std::vector<double> microseconds;
std::size_t framesThatAllocate; // only those in which something happens should: a new customer, a wish

SoftwarePainter& ThePainter() {
    static SoftwarePainter painter; // outlives the textures that the program makes with it
    return painter;
}

/// Presses play, lets the level fill, and notes how long each frame takes from here to the next time.
class Watch final : public Component {
    FIELDS(Watch)
protected:
    void Update() override {
        auto now = std::chrono::steady_clock::now();
        if (Time().unscaled > 12) {
            // The list of times may allocate in the next line, but lastAllocations is read after
            // that, so its growth isn't taken for the game's.
            framesThatAllocate += allocations != lastAllocations;
            microseconds.push_back(std::chrono::duration<double, std::micro>(now - last).count());
        }
        // Equality holds for one frame, so the game is told to quit once even if more frames
        // follow.
        if (microseconds.size() == framesToMeasure) {
            auto* icon = world->Find<Orvel::ToolKit::CrossPromotion::PromoIconCopy>();
            iconDances = icon && icon->animationController()->IsPlaying();
            world->Quit();
        }
        if (SceneObject* play = world->FindByPath("Play")) play->Get<Button>()->Click();
        lastAllocations = allocations;
        // Taken before the drawing, so that its cost falls into the next measured time.
        last = std::chrono::steady_clock::now();
        if (!draws) return;
        Overlays::Draw(ThePainter());
        benchmark::DoNotOptimize(ThePainter().Pixels().data());
    }

private:
    std::chrono::steady_clock::time_point last;
    std::size_t lastAllocations = 0;
};

Task<> StartWatched() {
    Preferences::Set("TutorialPassed", 1);
    Preferences::Set("LastLevelIndex", fullestLevel);
    Register<Watch>();
    co_await Orvel::Yumbalo::StartGame();
    world->Create("watch").Add<Watch>();
}

Task<> StartWithOtherGames() {
    Orvel::ToolKit::Storage::ServeSamples(ORVEL_CONTENT "/../samples");
    // Not a coroutine itself: the samples are served at once, and the caller gets the task of
    // StartWatched.
    return StartWatched();
}

void Measure(benchmark::State& state, bool withDrawing, std::string_view server = "{}",
             Task<> (*start)() = StartWatched) {
    draws = withDrawing;
    const TemporaryFolder folder;
    create_directory(folder / "cloud");
    WriteFileAtomically(folder / "cloud/server.json", server);
    // Kept in a variable, as the arguments point into it until Run is done.
    const std::string data = folder / "";
    const char* arguments[] = {"--headless", "--data", data.c_str()};
    for (auto _ : state) {
        microseconds.clear();
        framesThatAllocate = 0;
        Run({.name = "figures",
             .id = "com.orvel.yumbalo",
             .version = "1.0.0",
             .content = {ORVEL_ASSETS, ORVEL_CONTENT},
             .start = start,
             .endsItself = true},
            arguments);
    }
    std::ranges::sort(microseconds);
    // Of 3000 sorted times these are the ones at index 1500 and 2970, so 29 come after the second.
    state.counters["median_us"] = microseconds[microseconds.size() / 2];
    state.counters["p99_us"] = microseconds[microseconds.size() * 99 / 100];
    state.counters["frames_that_allocate"] = double(framesThatAllocate);
    state.counters["resident_MB"] = ResidentMegabytes();
}

void GameFrame(benchmark::State& state) { Measure(state, false); }
void GameFrameWithDrawing(benchmark::State& state) { Measure(state, true); }
void GameFrameWithAllAds(benchmark::State& state) {
    Measure(state, false, R"({"values": {"ztk_ad_mainSettings":
        {"Banner": true, "Interstitial": true, "Reward": true, "RewardedInterstitial": true}}})");
}
void GameFrameWithIcon(benchmark::State& state) {
    Measure(state, false, "{}", StartWithOtherGames);
    // Without a playing icon the figures would be those of the plain GameFrame under a wrong name.
    if (!iconDances) state.SkipWithError("there is no icon of another game");
}
// One iteration is a whole run of the game, so the results are in the counters rather than in the
// time.
BENCHMARK(GameFrame)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(GameFrameWithIcon)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(GameFrameWithAllAds)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(GameFrameWithDrawing)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
