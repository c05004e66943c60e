/*
 * Adds two elements to the centred grid, then taps three places and compares what is told about
 * the links there.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(GridsTest, TheGridsFollowTheirElementsAndTapsFindTheLinks) {
    // The middle tap meets no link, so the next one needs no Escape before it.
    const Toolkit::PageReport report = Toolkit::PlayPage("Grids", R"(
        shot pictures/grids.png
        action 0
        action 0
        tap 0.68 0.79
        key Escape # closes the gate
        tap 0.45 0.79
        tap 0.62 0.85
        key Escape
        shot pictures/grids_seven.png)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story,
                testing::ElementsAre("https://example.com/privacy", "no link", "https://example.com/terms"));
}
