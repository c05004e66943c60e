/*
 * Measures how long the software painter takes for a full 1280 by 720 picture with different
 * numbers of threads. The textures are made once before the timed loop; each round then begins a
 * frame, draws the background and the pictures over it as textured quads, and asks for the pixels.
 */
#include "corvane/platform/SoftwarePainter.h"

#include <benchmark/benchmark.h>

namespace Corvane {
namespace {

// Turns the half width and half height by the angle and reaches the corners from the middle. At
// angle 0 a size of 100 by 100 gives right = (50, 0) and down = (0, 50), so the first corner lies
// 50 before the middle on both axes.
void DrawSprite(Painter& painter, const Texture& texture, Vector2 middle, Vector2 size, float angle) {
    Vector2 right = Vector2{std::cos(angle), std::sin(angle)} * (size.x / 2);
    Vector2 down = Vector2{-std::sin(angle), std::cos(angle)} * (size.y / 2);
    const Vertex corners[] = {{middle - right - down, {0, 0}, {}},
                              {middle + right - down, {1, 0}, {}},
                              {middle + right + down, {1, 1}, {}},
                              {middle - right + down, {0, 1}, {}}};
    // Two triangles that share the diagonal from corner 0 to corner 2.
    const int indices[] = {0, 1, 2, 0, 2, 3};
    painter.Draw(corners, indices, &texture);
}

/// A background and 200 pictures of about 100 by 100 pixels, as full as the game gets. Some stand upright in their own
/// size, the others are shrunk and turned.
void FullScreen(benchmark::State& state) {
    SoftwarePainter painter(int(state.range(0)));
    const int turned = int(state.range(1));
    Image food = LoadImage(ORVEL_ASSETS "/node_modules/@lobehub/fluent-emoji-3d/assets/1f354.webp"), small(100, 100);
    // Takes the nearest pixel without blending: with a width of 256, x = 50 reads column 128.
    for (int y = 0; y < 100; y++)
        for (int x = 0; x < 100; x++) small.At(x, y) = food.At(x * food.width / 100, y * food.height / 100);
    auto background = painter.CreateTexture(Image(1280, 720, {240, 220, 180}));
    auto large = painter.CreateTexture(food), own = painter.CreateTexture(small);
    int frame = 0;
    for (auto _ : state) {
        painter.Begin(1280, 720, {++frame % 2, 0, 0}); // the same picture again would cost nothing
        DrawSprite(painter, *background, {640, 360}, {1280, 720}, 0);
        for (int i = 0; i < 200; i++) {
            // Scatters the middles over x from 60 to 1219 and y from 60 to 659, the same in each
            // frame. Picture 20 gets x = 60 + 1220 % 1160 = 120 and y = 60 + 740 % 600 = 200.
            Vector2 middle{float(60 + i * 61 % 1160), float(60 + i * 37 % 600)};
            if (i < turned)
                DrawSprite(painter, *large, middle, {105, 95}, float(i) * 0.1f);
            else
                DrawSprite(painter, *own, middle, {100, 100}, 0);
        }
        benchmark::DoNotOptimize(painter.Pixels().data());
    }
}
// Real time, because the processor time of the main thread alone would miss the work of the
// others.
BENCHMARK(FullScreen)
    ->ArgNames({"threads", "turned"})
    ->ArgsProduct({{1, 2, 4}, {100, 200}})
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Corvane
