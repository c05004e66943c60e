/*
 * Checks that a color name, or a hash with six or eight hex digits, parses to its color in either
 * letter case, while malformed text parses to nothing.
 */
#include "graphics/color/HtmlColor.h"

#include <gtest/gtest.h>

using namespace Corvane;
using Orvel::ToolKit::Utilities::ParseHtmlColor;

TEST(HtmlColorTest, ReadsDigitsAndNamesAndNothingElse) {
    // The digits are read in pairs as red, green, blue and, if there are eight, alpha: 10, 20 and
    // fF give 16, 32 and 255.
    EXPECT_EQ(ParseHtmlColor("#1020fF"), Color(Color32(16, 32, 255)));
    EXPECT_EQ(ParseHtmlColor("#FF203040"), Color(Color32(255, 32, 48, 64)));
    EXPECT_EQ(ParseHtmlColor("Orange"), Color(Color32(255, 165, 0)));
    for (const char* text : {"", "#", "102030", "#1020304", "#10203G", "#-10203", "#red", "reddish"})
        EXPECT_FALSE(ParseHtmlColor(text)) << text;
}
