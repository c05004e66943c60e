/*
 * Draws the same random triangles with one, two and five threads and demands pictures equal to the
 * last bit. Many of the triangles overlap and let others show through, so blending them in another
 * order would change the colours.
 */
#include "corvane/platform/SoftwarePainter.h"

#include <gtest/gtest.h>
#include <random>

namespace Corvane {
namespace {

Image DrawManySprites(int threads) {
    SoftwarePainter painter(threads);
    Image spots(48, 40);
    for (int y = 0; y < 40; ++y)
        for (int x = 0; x < 48; ++x) spots.At(x, y) = {x * 5, y * 6, (x ^ y) * 4, (x * y) % 256};
    auto texture = painter.CreateTexture(spots);
    // A fixed seed, and braces below that evaluate from left to right, give each call the same
    // triangles.
    std::minstd_rand random(3);
    std::uniform_real_distribution<float> place(-30, 330), shade(0, 1);
    Image last;
    // The painter is used for three pictures in a row, so the one returned also depends on its
    // handling of earlier ones.
    for (int picture = 0; picture < 3; ++picture) {
        painter.Begin(300, 200, {20, 40, 60});
        for (int i = 0; i < 300; ++i) {
            Vertex corners[3];
            for (Vertex& corner : corners)
                corner = {{place(random), place(random)},
                          {shade(random), shade(random)},
                          Color{shade(random), 1, 1, shade(random)}};
            const int indices[] = {0, 1, 2};
            painter.Draw(corners, indices, i % 5 ? texture.get() : nullptr);
        }
        last = painter.Picture();
    }
    return last;
}

TEST(SoftwarePainterThreads, DrawTheSamePictureWhateverTheirNumber) {
    Image alone = DrawManySprites(1);
    EXPECT_EQ(DrawManySprites(2), alone);
    EXPECT_EQ(DrawManySprites(5), alone);
}

} // namespace
} // namespace Corvane
