/*
 * Measures how long a cached bundle takes to become a first copy in the world, and how long the
 * longest frame on the way is. The bundle is put into the cache under the URL that FirstCopy then
 * asks for, with a temporary folder for the data. Each round starts that task and runs frames
 * until it ends.
 */
#include "../corvane/TemporaryFolder.h"
#include "corvane/bundles/AssetBundle.h"
#include "corvane/platform/Files.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "corvane/web/WebRequest.h"

#include <benchmark/benchmark.h>

using namespace Corvane;
using namespace std::chrono;

static Task<> FirstCopy(std::string url) {
    const auto request = WebRequest::ForBundle(url, {Hash128()});
    co_await request->Send();
    const Ref<AssetBundle> bundle = request->TakeBundle();
    const AssetHandle<SceneObject> icon = co_await bundle->Load<SceneObject>("splish");
    world->Destroy(&world->Copy(*icon));
    bundle->Unload(AssetBundle::Loaded::Keep);
}

/// A sample icon from the cache to its first copy, in an empty world whose frames follow each other closely.
static void IconFromCache(benchmark::State& state) {
    const std::string name = "google-prefab-splish-ico-1-1-en.bundle", url = "http://127.0.0.1:1/" + name;
    const TemporaryFolder data;
    ThisDevice().dataFolder = data;
    World ownWorld;
    BundleCache::Store(CachedAssetBundle::At(url, {}),
                       ReadFile(ORVEL_CONTENT "/../samples/storage/app-communication/release/splish/" + name));

    std::vector<double> longestFrames;
    for (auto _ : state) {
        duration<double, std::milli> longest{};
        const auto timed = [&](auto work) {
            const auto start = steady_clock::now();
            work();
            // The type is named because the clock's difference has a different one, and std::max
            // wants both alike.
            longest = std::max<decltype(longest)>(longest, steady_clock::now() - start);
        };
        Task<> copying;
        timed([&] { copying = FirstCopy(url); });
        // The pause between frames isn't part of the longest frame, though it is part of the
        // round's time.
        for (; copying.IsRunning(); std::this_thread::sleep_for(100us)) timed([&] { ownWorld.Frame(1 / 60.0f); });
        copying.State()->ThrowUnlessDone();
        longestFrames.push_back(longest.count());
    }
    std::ranges::sort(longestFrames);
    // The median of the rounds' longest frames: with 50 rounds, index 25.
    state.counters["longest_frame_ms"] = longestFrames[longestFrames.size() / 2];
    state.counters["worst_of_all_ms"] = longestFrames.back();
    ThisDevice().dataFolder.clear();
}
BENCHMARK(IconFromCache)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(50);
