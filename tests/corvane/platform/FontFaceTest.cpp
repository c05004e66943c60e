/*
 * Checks a font's widths, the places of its glyphs and their pictures against a real font file, at
 * sizes large enough to compare in whole pixels. Glyph numbers come from shaping a short text and
 * go on to the rasterizer.
 */
#include "corvane/platform/FontFace.h"

#include "corvane/platform/Files.h"

#include <algorithm>
#include <gmock/gmock.h>

namespace Corvane {
namespace {

// ORVEL_ASSETS has to be a string literal, since it is joined to the next one when compiling.
const std::filesystem::path fredoka =
    ORVEL_ASSETS "/node_modules/@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf";

float Width(const FontFace& font, std::string_view line, float size) {
    float width = 0;
    for (const ShapedGlyph& glyph : font.Shape(line, size)) width += glyph.advance;
    return width;
}

TEST(FontFace, ShapesLinesWithKerning) {
    FontFace font(ReadFile(fredoka));
    EXPECT_LT(Width(font, "AV", 40), Width(font, "A", 40) + Width(font, "V", 40) - 0.5f);
    // Twice the size is exactly twice the width, so advances aren't rounded to pixels.
    EXPECT_FLOAT_EQ(Width(font, "Serve the bear", 80), 2 * Width(font, "Serve the bear", 40));
    EXPECT_TRUE(font.Shape("", 40).empty());

    std::vector<int> starts;
    for (const ShapedGlyph& glyph : font.Shape("aé\xFF!", 40)) starts.push_back(glyph.start);
    // The starts count bytes: é takes two, and the byte that is no valid UTF-8 gets a glyph of its
    // own.
    EXPECT_THAT(starts, testing::ElementsAre(0, 1, 3, 4));
}

TEST(FontFace, RasterizesGlyphsWhereTheyStandOnTheLine) {
    FontFace font(ReadFile(fredoka));
    FontMetrics metrics = font.Metrics(100);
    GlyphImage tall = font.Rasterize(font.Shape("H", 100)[0].glyph, 100);
    EXPECT_EQ(tall.alpha.size(), std::size_t(tall.width * tall.height));
    EXPECT_EQ(std::ranges::max(tall.alpha), 255);
    EXPECT_NEAR(tall.top, tall.height, 2); // stands on the line
    EXPECT_GT(tall.height, 60);
    EXPECT_LT(tall.top, metrics.ascent);
    GlyphImage hanging = font.Rasterize(font.Shape("g", 100)[0].glyph, 100);
    // top is measured upwards from the line, so height - top is what hangs below it.
    EXPECT_GT(hanging.height - hanging.top, 10);
    EXPECT_LT(hanging.height - hanging.top, metrics.descent);
    EXPECT_GE(metrics.lineHeight, metrics.ascent + metrics.descent);
    EXPECT_TRUE(font.Rasterize(font.Shape(" ", 100)[0].glyph, 100).alpha.empty());
}

TEST(FontFace, RefusesWhatIsNoFont) {
    for (const char* bytes : {"", "no font"}) EXPECT_THROW(FontFace{bytes}, std::runtime_error);
}

} // namespace
} // namespace Corvane
