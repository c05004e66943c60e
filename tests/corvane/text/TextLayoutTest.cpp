/*
 * Lays out short texts with one real font at size 40 and checks the lines, extents, letter places,
 * colours and links that come back. Every test goes through In, which reads the fixture's style at
 * the moment of the call, so a changed style holds for all later calls of that test, Width
 * included. Expected widths are measured with Width and not written down, which keeps the tests
 * independent of the font's exact figures. Y grows upwards in these layouts.
 */
#include "corvane/text/TextLayout.h"

#include "corvane/platform/Files.h"

#include <gmock/gmock.h>

namespace Corvane {
namespace {

class TextLayoutTest : public testing::Test {
protected:
    TextLayout In(Vector2 box, std::string_view text) { return LayOut(font, text, style, box); }
    // A box of width 0 sets no limit, so only a line break in the text itself starts a new line,
    // and the result is the width of the widest line.
    float Width(std::string_view text) { return In({}, text).extent.x; }

    const FontFace font{
        ReadFile(ORVEL_ASSETS "/node_modules/@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf")};
    TextStyle style{.size = 40};
};

TEST_F(TextLayoutTest, ALinkLiesWhereItsWordsAreAndItsTagsTakeNoRoom) {
    const char* text = "a < b <link=\"x=1\">one two</link> or <link=y>three";
    EXPECT_TRUE(In({}, text).links.empty()) << "only where they are asked for";
    style.hasLinks = true;
    style.alignment = {0, 1};
    EXPECT_EQ(Width(text), Width("a < b one two or three"));
    // A tag without its closing bracket is plain text and takes room.
    EXPECT_GT(Width("<link=never ends"), Width("never ends"));

    // The box is one unit wider than the second line needs, so the first link is split over both
    // lines. The text hangs from the top at y = 200, which puts 180 in the first line, 130 in the
    // second and 60 below both.
    const TextLayout layout = In({Width("two or three") + 1, 200}, text); // "a < b one" is the first line
    ASSERT_EQ(layout.lines, 2);
    ASSERT_EQ(layout.links.size(), 2u);
    EXPECT_EQ(layout.links[0].id, "x=1");
    EXPECT_EQ(layout.links[1].id, "y");
    EXPECT_EQ(layout.LinkAt({5, 180}), std::nullopt);
    EXPECT_EQ(layout.LinkAt({Width("a < b o"), 180}), 0u);
    EXPECT_EQ(layout.LinkAt({5, 130}), 0u);
    // This x falls into "or", between the two links.
    EXPECT_EQ(layout.LinkAt({Width("two o"), 130}), std::nullopt);
    EXPECT_EQ(layout.LinkAt({Width("two or th"), 130}), 1u);
    EXPECT_EQ(layout.LinkAt({5, 60}), std::nullopt);
}

TEST_F(TextLayoutTest, AColourHoldsUntilTheNextAndItsTagTakesNoRoom) {
    // 0.5 becomes 128, which is 80 in hex, and the alpha of 0.2 is left out.
    EXPECT_EQ(ColorTag(Color{0, 0.5f, 1, 0.2f}), "<color=#0080FF>");
    const char* text = "a<color=#FF8001>b\nc <color=#00000a>d";
    EXPECT_EQ(Width(text), Width("ab\nc d"));
    std::vector<std::optional<Color32>> colors;
    for (const auto& letter : In({}, text).letters) colors.push_back(letter.color);
    const Color32 orange(255, 128, 1);
    // Blanks and line breaks give no letter, so the text has four: a, b, c and d. The orange lasts
    // across the line break.
    EXPECT_THAT(colors, testing::ElementsAre(std::nullopt, orange, orange, Color32(0, 0, 10)));

    // None of these holds a blank, so a tag that is taken as plain text gives exactly one letter
    // for each of its characters.
    for (std::string_view wrong : {"<color=#FF800>", "<color=#FF80011>", "<color=#FF80G1>", "<color=#-F8001>",
                                   "<color=red>", "<color=#FF8001", "<color=#"})
        EXPECT_EQ(In({}, wrong).letters.size(), wrong.size()) << wrong;
    style.hasColors = false;
    EXPECT_GT(Width(text), Width("ab\nc d"));
}

TEST_F(TextLayoutTest, BreaksLinesWhereABoxEnds) {
    struct Case {
        const char* text;
        float width;
        int lines;
        float extent; // the widest line, without the blank that it ends with
    };
    float serve = Width("Serve"), theBear = Width("the bear");
    // A line that fits exactly isn't broken, and an empty line counts, so the text with two line
    // breaks has 3 lines. A word too wide for the box is cut, WWWWWW into WWW and WWW, but a line
    // keeps at least one letter even if it sticks out, as W does in a box of 1.
    for (const Case& each : {Case{"", 100, 0, 0},
                             {"Serve the bear", 0, 1, Width("Serve the bear")},
                             {"Serve the bear", Width("Serve the bear"), 1, Width("Serve the bear")},
                             {"Serve the bear", theBear, 2, theBear},
                             {"Serve the bear", serve, 3, serve},
                             {"Serve  \n\nthe bear", 1000, 3, theBear},
                             {"WWWWWW", Width("WWW"), 2, Width("WWW")},
                             {"W", 1, 1, Width("W")}}) {
        TextLayout layout = In({each.width, 0}, each.text);
        EXPECT_EQ(layout.lines, each.lines) << each.text << " in " << each.width;
        EXPECT_NEAR(layout.extent.x, each.extent, 0.01f) << each.text << " in " << each.width;
    }
    style.wrap = false;
    EXPECT_EQ(In({serve, 0}, "Serve the bear").lines, 1);
}

TEST_F(TextLayoutTest, SpacesLinesAndKnowsTheirHeight) {
    float one = In({}, "a").extent.y, distance = font.Metrics(40).lineHeight;
    // Each further line adds one line distance, so three lines have the height of one plus two
    // distances. With the lineSpacing of 0.5 below, the two become 2 * 0.5 = 1.
    EXPECT_FLOAT_EQ(In({}, "a\na\na").extent.y, one + 2 * distance);
    style.lineSpacing = 0.5f;
    TextLayout layout = In({}, "a\na\na");
    EXPECT_FLOAT_EQ(layout.extent.y, one + distance);
    EXPECT_FLOAT_EQ(layout.letters[0].position.y - layout.letters[1].position.y, distance / 2);
}

TEST_F(TextLayoutTest, SpacedLettersStayAroundTheirMiddle) {
    const TextLayout close = In({}, "HHH");
    style.letterSpacing = 0.25f;
    const TextLayout spaced = In({}, "HHH");
    // 0.25 of the size 40 is 10 per gap, so the letters shift by -10, 0 and 10. The index becomes
    // a float first because an unsigned 0 - 1 would wrap around.
    for (std::size_t i = 0; i < 3; ++i)
        EXPECT_NEAR(spaced.letters[i].position.x - close.letters[i].position.x, 10 * (float(i) - 1), 0.01f);
}

TEST_F(TextLayoutTest, PlacesEachLineInItsBox) {
    Vector2 box{400, 300};
    for (float share : {0.0f, 0.5f, 1.0f}) {
        style.alignment = {share, share};
        TextLayout layout = In(box, "HH\nH");
        // Each line is shifted by a share of its own free room, not of that of the widest line.
        // Letter 2 is the H of the second line.
        EXPECT_FLOAT_EQ(layout.letters[0].position.x, (400 - Width("HH")) * share);
        EXPECT_FLOAT_EQ(layout.letters[2].position.x, (400 - Width("H")) * share);
        // The baseline less the descent is the lower edge of the text. At share 0 it lies on the
        // bottom of the box, at 1 the text touches the top.
        float bottom = layout.letters[2].position.y - font.Metrics(40).descent;
        EXPECT_NEAR(bottom, (300 - layout.extent.y) * share, 0.01f);
    }
}

TEST_F(TextLayoutTest, ShrinksUntilEverythingFits) {
    // With a minSize the layout may go below 40, down to 10. The style's size stays the upper
    // bound, so a large box changes nothing.
    style.minSize = 10;
    EXPECT_FLOAT_EQ(In({1000, 1000}, "Serve").size, 40);

    TextLayout narrow = In({Width("Serve") / 2, 1000}, "Serve the bear"); // no word is cut
    EXPECT_NEAR(narrow.size, 20, 0.2f);
    EXPECT_EQ(narrow.lines, 3);

    TextLayout low = In({1000, font.Metrics(30).lineHeight}, "Serve");
    EXPECT_NEAR(low.size, 30, 0.2f);

    // The lower bound wins over fitting: the size stays at 10 though the box is far too small.
    EXPECT_FLOAT_EQ(In({1, 1}, "Serve").size, 10);
}

} // namespace
} // namespace Corvane
