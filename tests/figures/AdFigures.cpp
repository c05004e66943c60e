/*
 * Times one frame of an ad's scene, painted in software at 1280 by 720, for the ads with the
 * numbers 0 to 2. The first picture is drawn before the timing starts, so reading the page doesn't
 * count.
 */
#include "ads/stand_in/InventedAd.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/World.h"

#include <benchmark/benchmark.h>

using namespace Corvane;
using namespace Orvel::ToolKit::AdvertisementService::StandIn;

/// One picture of each full-screen ad, without a graphics card.
static void AdScene(benchmark::State& state) {
    constexpr Rect screen{0, 0, 1280, 720};
    Content::AddFolder(ORVEL_CONTENT);
    SoftwarePainter painter;
    const Atlas atlas;
    const World ownWorld;
    DrawList list(painter);
    float time = 0;
    auto draw = [&] {
        list.Begin(int(screen.width), int(screen.height), Color::Black);
        ViewScreen(list, screen);
        // Time moves on with each picture, so the rounds go through the scene instead of repeating
        // one moment.
        InventedAd::InTurn(int(state.range())).DrawScene(Easel(list), screen, time += 1 / 60.0f);
        list.Flush();
        benchmark::DoNotOptimize(painter.Pixels().data());
    };
    draw(); // reads the page
    for (auto _ : state) draw();
}
BENCHMARK(AdScene)->DenseRange(0, 2)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
