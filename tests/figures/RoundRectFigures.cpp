#include "Allocations.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/graphics/Screen.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/SceneReader.h"
#include "corvane/scene/World.h"
#include "media/MediaTypes.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

namespace Corvane {
namespace {

/// Whole frames of a canvas with 100 elements that don't change, drawn in software on one thread. Rounded rectangles
/// may cost 1.5 times as much as pictures. All have the size of the picture's sprite and lie on whole pixels, where a
/// picture is cheapest.
void HundredElements(benchmark::State& state, const char* component) {
    Content::AddFolder(ORVEL_CONTENT);
    SoftwarePainter painter(1);
    const Atlas atlas;
    World world;
    Orvel::ToolKit::RegisterMediaTypes();

    const Vector2 size = Assets::Get<Sprite>("text_button").pixels.Size();
    Json canvas = Json::parse(R"({"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}]})");
    for (int i = 0; i < 100; ++i)
        canvas["children"].push_back({{"name", "element"},
                                      {"rect",
                                       {{"anchoredPosition", {i % 10 * 100 - 640, i / 10 * 55 - 300}},
                                        {"pivot", {0, 0}},
                                        {"sizeDelta", {size.x, size.y}}}},
                                      {"components", Json::array({Json::parse(component)})}});
    SceneObject& source = *SceneReader(world.Templates()).Read(canvas).front();
    world.Copy(source);

    auto frame = [&] {
        painter.Begin(Screen::width, Screen::height, Color::White); // the same picture again would cost nothing
        painter.Pixels();
        world.Frame(1 / 60.f, [&] { DrawFrame(painter); });
        benchmark::DoNotOptimize(painter.Pixels().data());
    };
    for (int i = 0; i < 3; ++i) frame();
    const std::size_t before = allocations;
    for (auto _ : state) frame();
    state.counters["allocations"] = double(allocations - before) / double(state.iterations());
    if (painter.Picture().At(640, 360) == Color32(Color::Black)) state.SkipWithError("nothing was drawn");
}
BENCHMARK_CAPTURE(HundredElements, Pictures, R"({"type": "Picture", "sprite": "text_button"})")
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(HundredElements, RoundRects, R"({"type": "RoundRectGraphic", "roundRect": {
    "gradientType": "Linear", "gradientRelative": true, "gradientColor1": [1, 0.5, 0], "borderRadius": 20,
    "borderSize": 3, "shadowColor": [0, 0, 0, 0.4], "shadowPosition": [0, -4], "shadowDeltaBlur": 6}})")
    ->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Corvane
