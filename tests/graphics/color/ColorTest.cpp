/*
 * Checks the arithmetic of colours in bytes and floats, their conversion to hue, saturation and
 * value, and the search for the nearest colour in a palette. Most cases sit where rounding,
 * overflow, division by zero or values that are no numbers decide the result. The functions are
 * called directly, so no engine world is needed.
 */
#include "corvane/core/Error.h"
#include "graphics/color/ColorHsv.h"
#include "graphics/color/ColorPalette.h"
#include "graphics/extensions/ColorExtensions.h"

#include <gtest/gtest.h>

using namespace Corvane;
using namespace Orvel::ToolKit::Utilities;
using namespace Orvel::ToolKit::Extensions::ColorExtensions;

namespace {

TEST(ColorTest, BecomesBytesWithHalvesToEven) {
    // The channels come to 127.5, 2.5, 3.5 and 2.51 bytes; the halves go to the even neighbours
    // 128, 2 and 4.
    EXPECT_EQ(Color32(Color{0.5f, 2.5f / 255, 3.5f / 255, 2.51f / 255}), Color32(128, 2, 4, 3));
    EXPECT_EQ(Color32(Color{NAN, -1, 2, INFINITY}), Color32(0, 0, 255, 255));
}

TEST(ColorTest, BytesStopAtTheirEnds) {
    const Color32 some{200, 100, 1, 0};
    EXPECT_EQ(Add(some, Color32(100, 100, 0, 7)), Color32(255, 200, 1, 7));
    EXPECT_EQ(Subtract(some, Color32(100, 200, 1, 7)), Color32(100, 0, 0, 0));
    // 128 by 128 gives 64, and 1 by 1 stays 1 although a 255th would round to 0.
    EXPECT_EQ(Multiply(Color32(255, 128, 1, 0), Color32(255, 128, 1, 255)), Color32(255, 64, 1, 0));
    EXPECT_EQ(Multiply(some, 1.9f), Color32(255, 190, 1, 0));
    // Zero times infinity is not a number and has to end as 0.
    EXPECT_EQ(Multiply(some, INFINITY), Color32(255, 255, 255, 0));
    // Fractions are cut off: 133.3, 66.7 and 0.7 become 133, 66 and 0.
    EXPECT_EQ(Multiply(some, 2, 3), Color32(133, 66, 0, 0));
    // The product does not fit into an int, so the calculation has to be wider.
    EXPECT_EQ(Multiply(some, INT_MAX, INT_MAX), some);
    for (int denominator : {0, -1}) EXPECT_EQ(Multiply(some, 1, denominator), Color32(0, 0, 0, 0));
    // 100 / 200 of 255 is 127.5 and rounds up; 0 / 0 gives 0, but 50 / 0 gives the full 255.
    EXPECT_EQ(Divide(Color32(100, 0, 50, 255), Color32(200, 0, 0, 255)), Color32(128, 0, 255, 255));
}

TEST(ColorTest, IsMultipliedByItsOpacityAndBack) {
    EXPECT_EQ(Premultiply(Color32(255, 100, 0, 51)), Color32(51, 20, 0, 51));
    EXPECT_EQ(Unpremultiply(Color32(51, 20, 0, 51)), Color32(255, 100, 0, 51));
    // Without opacity there is nothing to divide by: 0 and 0.5 become 1, and a negative channel
    // becomes 0.
    EXPECT_EQ(Unpremultiply(Color{0, 0.5f, -1, 0}), (Color{1, 1, 0, 0}));
    EXPECT_FALSE(SameAs(Color{0, 0, 0, 0}, Color{1e-7f, 0, 0, 0}));
    EXPECT_FALSE(SameAs(Color{NAN}, Color{NAN}));
}

TEST(ColorTest, HasFiveGreys) {
    using enum GrayscaleMode;
    // Lightness is the middle of the extremes, (1 + 0.25) / 2, and Average is 1.75 / 3. An unknown
    // mode such as 9 falls back to Average.
    for (auto [mode, grey] : {std::pair{Lightness, 0.625f},
                              {Luminosity, 0.5875f},
                              {Average, 0.583333f},
                              {Perceived, 0.646529f},
                              {W3C, 0.621f},
                              {GrayscaleMode(9), 0.583333f}})
        EXPECT_NEAR(Grayscale(Color{1, 0.5f, 0.25f}, mode).b, grey, 1e-5f) << int(mode);
    EXPECT_EQ(Grayscale(Color32(255, 0, 0, 9), Lightness), Color32(127, 127, 127, 9));
}

TEST(ColorTest, ManyHaveSumsAndExtremes) {
    using namespace ColorHelper;
    const std::vector<Color32> bytes{{200, 0, 9, 1}, {100, 255, 3, 2}}, noBytes;
    // Sum wraps round, 200 + 100 - 256 = 44, unlike Add, which stops at 255.
    EXPECT_EQ(Sum(bytes), Color32(44, 255, 12, 3));
    // The average is taken from the full 300, not from the wrapped 44, and its fractions are cut
    // off.
    EXPECT_EQ(Average(bytes), Color32(150, 127, 6, 1));
    EXPECT_EQ(Max(bytes), Color32(200, 255, 9, 2));
    EXPECT_EQ(Average(noBytes), Color32(0, 0, 0, 0));
    EXPECT_THROW(Min(noBytes), OutOfRange);
    EXPECT_EQ(Average(std::vector<Color>{{1, 2, 3, 4}, {0, 0, 0, 0}}), (Color{0.5f, 1, 1.5f, 2}));
    // NaN is passed over, whichever channel has it here.
    EXPECT_EQ(Min(std::vector<Color>{{1, 2, 3, 4}, {NAN, 0, 5, 4}}), (Color{1, 0, 3, 4}));
    // Red is the lowest byte and opacity the highest.
    EXPECT_EQ(ToRgba({1, 2, 3, 255}), 0xFF030201);
    EXPECT_EQ(FromRgba(0xFF030201), Color32(1, 2, 3, 255));
}

TEST(ColorHsvTest, GivesEveryColourBackUnchanged) {
    for (int rgb = 0; rgb < 1 << 24; ++rgb) {
        const Color32 color(rgb >> 16, rgb >> 8, rgb, rgb * 7); // the opacity is only carried along
        const Color32 back = ColorHsv(color);
        if (back != color) FAIL() << std::hex << rgb;
    }
}

TEST(ColorHsvTest, CountsTheRainbowInTurns) {
    EXPECT_NEAR(ColorHsv(Color{1, 0, 1, 1}).Hue, 5 / 6.0f, 1e-5f);
    auto asColor = [](Color color) { return color; };
    // The hue wraps to a third of a turn, which is green, and the saturation of 7 counts as 1.
    EXPECT_EQ(Color32(asColor(ColorHsv(-2 / 3.0f, 7, 1, 1))), Color32(0, 255, 0));
    EXPECT_EQ(asColor(ColorHsv(0.5f, 0, 0.8f, 2)), (Color{0.8f, 0.8f, 0.8f, 2}));
    EXPECT_EQ(Color32(asColor(ColorHsv(INFINITY, 1, 1, 1))), Color32(255, 0, 0));
    // The last hue is the tricky one: -1e-9 + 1 rounds to exactly 1 as a float and must then
    // become 0, as a whole turn does.
    for (auto [hue, wrapped] : {std::pair{-0.25f, 0.75f}, {1, 0}, {-1e-9f, 0}}) {
        ColorHsv color(hue, -1, 2, 3);
        color.Sanitize();
        EXPECT_EQ(std::tuple(color.Hue, color.Saturation, color.Value, color.Alpha), std::tuple(wrapped, 0, 1, 1));
    }
}

TEST(ColorPaletteTest, FindsTheFirstOfTheNearest) {
    std::vector<Color> colors{Color::Black, Color::White, {1, 1, 1, 0}};
    const ColorPalette palette(colors);
    // Grey 0.5 is equally far from black and white, so the earlier entry wins.
    EXPECT_EQ(palette.FindRgb({0.5f, 0.5f, 0.5f, 0}), Color::Black);
    EXPECT_EQ(palette.FindRgb({0.6f, 0.6f, 0.6f, 0}), Color::White);
    // With opacity counted, the transparent white is nearer than the opaque one.
    EXPECT_EQ(palette.FindRgba({0.6f, 0.6f, 0.6f, 0}), colors[2]);
    EXPECT_EQ(palette.FindRgb({9, 9, 9}), (Color{9, 9, 9}));
    colors[0].r = 0.1f;
    // The palette sees the change, so it refers to the caller's colours instead of copying them,
    // and they must outlive it.
    EXPECT_EQ(palette.FindRgb(Color::Black), colors[0]);

    const Color32 white[1];
    EXPECT_EQ(Color32Palette(white).FindRgba({0, 0, 0, 0}), white[0]); // as far as can be
    EXPECT_EQ(Color32Palette({}).FindRgb({1, 2, 3}), Color32(1, 2, 3));
}

TEST(ColorPaletteTest, RoundsToSixteenBits) {
    // 128 becomes 32 of 63 steps, which is 130 in bytes; the opacity is dropped for 255.
    EXPECT_EQ(Color32Palette::Rgb565({255, 128, 0, 7}), Color32(255, 130, 0, 255));
    // Steps are 17 apart, so 8 rounds down to 0 and 9 up to 17.
    EXPECT_EQ(Color32Palette::Rgba4444({255, 128, 8, 9}), Color32(255, 136, 0, 17));
    EXPECT_EQ(ColorPalette::Rgb565({0.5f, 0.5f, 0.5f, 0.2f}), (Color{16 / 31.0f, 32 / 63.0f, 16 / 31.0f, 1}));
}

} // namespace
