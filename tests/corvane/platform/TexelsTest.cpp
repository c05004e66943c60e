/*
 * Checks that Texels::Halved averages the pixels under each new one, along a row as well as down a
 * column.
 */
#include "corvane/platform/Texels.h"

#include <gmock/gmock.h>

namespace Corvane {
namespace {

TEST(Texels, AHalvedPictureHasOfEachPixelWhatLiesUnderIt) {
    struct Case {
        std::vector<int> reds, halved;
    };
    // Five pixels become two, so each covers two and a half: (0 + 0 + 100/2) / 2.5 = 20 and (100/2
    // + 0 + 50) / 2.5 = 40.
    const Case cases[] = {{{77}, {77}},
                          {{0, 100, 255, 255}, {50, 255}},
                          {{30, 60, 90}, {60}},
                          {{0, 0, 100, 0, 50}, {20, 40}}};
    for (const Case& c : cases)
        for (bool isRow : {true, false}) {
            const int length = int(c.reds.size());
            Image image(isRow ? length : 1, isRow ? 1 : length);
            std::ranges::transform(c.reds, image.pixels.begin(), [](int red) { return Color32(red, 0, 255); });
            const Texels half = Texels(image).Halved();
            std::vector<Texel> found, expected;
            // The picture's own texels begin one past the start of what Row gives.
            for (int y = 0; y < half.Height(); ++y) std::copy_n(half.Row(y) + 1, half.Width(), back_inserter(found));
            for (int red : c.halved) expected.push_back(ToTexel({red, 0, 255}));
            EXPECT_EQ(found, expected) << length << (isRow ? " across" : " down");
        }
}

} // namespace
} // namespace Corvane
