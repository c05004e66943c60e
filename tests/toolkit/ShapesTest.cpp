/*
 * Looks at single pixels of the Shapes page, before its animation and after it, to see where
 * something is drawn.
 */
#include "corvane/platform/Image.h"
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

using namespace Corvane;

TEST(ShapesTest, TheyShowOnACanvasAndInTheWorldAndOneGrows) {
    const auto report = Toolkit::PlayPage("Shapes", R"(shot pictures/shapes.png
        action 0
        wait 0.9
        shot pictures/shapes_growing.png
        shot pictures/shapes_stretched.png
        action 1
        shot pictures/shapes_at_rest.png)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, testing::ElementsAre("It grows and shrinks", "It rests"));

    const Image first = LoadImage("pictures/shapes.png"), last = LoadImage("pictures/shapes_at_rest.png");
    // This place near the right edge must stay free of shapes, as the other pixels are compared
    // with it.
    const Color32 background = first.At(1270, 400);
    // Five columns, from 380 in steps of 165 to 1040, and two rows: ten places.
    for (int x = 380; x <= 1040; x += 165)
        for (int y : {175, 375}) EXPECT_NE(first.At(x, y), background) << x << ", " << y;
    // Bare at first and covered in the last picture, so something has grown over it.
    EXPECT_EQ(first.At(340, 550), background);
    EXPECT_NE(last.At(340, 550), background);
}
