#include "../corvane/TemporaryFolder.h"
#include "Allocations.h"
#include "corvane/app/Application.h"
#include "corvane/core/Waits.h"
#include "corvane/input/Input.h"
#include "corvane/scene/World.h"
#include "corvane/system/Preferences.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "game/StartGame.h"
#include "storage/server/SampleStorage.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <malloc.h>

using namespace Corvane;
using namespace Orvel::ToolKit::CrossPromotion;

namespace {

constexpr int framesToMeasure = 3000, openings = 100;

Task<> Frames(int count) {
    while (count-- > 0) co_await NextFrame();
}

/// In microseconds.
Task<double> TimeOfFrame() {
    const auto before = std::chrono::steady_clock::now();
    co_await NextFrame();
    co_return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - before).count();
}

void Tap(std::string_view path) {
    const Vector2 place = Camera::Main()->WorldToViewportPoint(Ref(world->FindByPath(path))->GetTransform().Position());
    for (auto kind : {DeviceEvent::Kind::TouchBegan, DeviceEvent::Kind::TouchEnded})
        Input::Feed({kind, 1, {place.x, 1 - place.y}, {}});
}

/// Taps the game's icon. Gives the longest frame until the gallery stands.
Task<double> OpenGallery(benchmark::State* state) {
    Tap("CrossPromoButton");
    double longest = 0;
    for (int frame = 0; frame < 90; ++frame) longest = std::max(longest, co_await TimeOfFrame());
    const BannerGallery* gallery = world->Find<BannerGallery>();
    if (!gallery || gallery->LoadedItemsCount() != 4) state->SkipWithError("the gallery doesn't show all games");
    co_return longest;
}

Task<> CloseGallery() {
    Tap("Close_Button");
    co_await Frames(5);
}

/// What its own openings leave behind, while the game stands still. A tap on the game's icon adds one listener to the
/// parental gate's message, and lets the game go on for a moment.
Task<> OpenAgainAndAgain(benchmark::State* state) {
    BannerGallery& gallery = *Ref(world->Find<BannerGallery>());
    const GalleryOpening opening = gallery.Opening();
    std::vector<AppBundleInfo> games;
    for (const AppBundleInfo& game : gallery.BundleInfos()) games.push_back(game);
    co_await CloseGallery();
    Time().scale = 0;

    double memory = 0, objects = 0;
    for (int count = -openings; count < openings; ++count) { // at first, what keeps memory for reuse fills up
        if (count == 0) memory = double(mallinfo2().uordblks), objects = double(Object::Count().living);
        gallery.Open(opening, games);
        co_await Frames(90);
        co_await CloseGallery();
    }
    const double bytes = double(mallinfo2().uordblks) - memory; // before a counter takes any
    state->counters["bytes_left_by_each"] = bytes / openings;
    state->counters["objects_left"] = double(Object::Count().living) - objects;
}

Task<> Watch(benchmark::State* state) {
    Preferences::Set("TutorialPassed", 1);
    Orvel::ToolKit::Storage::ServeSamples(ORVEL_CONTENT "/../samples");
    co_await Orvel::Yumbalo::StartGame();
    co_await Frames(300);
    Tap("Play");
    co_await Frames(300);
    state->counters["first_opening_us"] = co_await OpenGallery(state);

    co_await Frames(600); // it has moved on by itself once
    std::vector<double> microseconds(framesToMeasure);
    int framesThatAllocate = 0;
    for (double& took : microseconds) {
        const std::size_t before = allocations;
        took = co_await TimeOfFrame();
        framesThatAllocate += allocations != before;
    }
    std::ranges::sort(microseconds);
    state->counters["median_us"] = microseconds[framesToMeasure / 2];
    state->counters["p99_us"] = microseconds[framesToMeasure * 99 / 100];
    state->counters["frames_that_allocate"] = framesThatAllocate; // to report a banner, or ask the network

    co_await CloseGallery();
    state->counters["next_opening_us"] = co_await OpenGallery(state);
    co_await OpenAgainAndAgain(state);
    world->Quit();
}

/// Whole frames of the game that is held under the gallery with all four games, without drawing.
void GalleryFrame(benchmark::State& state) {
    const TemporaryFolder folder;
    const std::string data = folder / "";
    const char* arguments[] = {"--headless", "--data", data.c_str()};
    for (auto _ : state)
        Run({.name = "figures",
             .id = "com.orvel.yumbalo",
             .version = "1.0.0",
             .content = {ORVEL_ASSETS, ORVEL_CONTENT},
             .start = [&] { return Watch(&state); },
             .endsItself = true},
            arguments);
}
BENCHMARK(GalleryFrame)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
