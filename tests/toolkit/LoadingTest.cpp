/*
 * Plays the Loading page twice: one run fills the loading screen report by report until it goes,
 * the other taps a button under the spinner and again after it.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(LoadingTest, TheScreenFollowsItsReportsAndGoesWhenItIsFull) {
    const auto report = Toolkit::PlayPage("Loading", R"(
        action 0
        wait 0.2
        action 1
        action 1
        action 1
        wait 5
        shot pictures/loading.png
        action 2
        wait 1)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story,
                ElementsAre("shown", "reported 25 %", "reported 50 %", "reported 75 %", "reported 100 %", "gone"));
}

TEST(LoadingTest, TheSpinnerTakesAllTouches) {
    // The first action 0 falls under the spinner and leaves no trace; only the second, 1.5 seconds
    // later, tells "shown".
    const auto report = Toolkit::PlayPage("Loading", R"(
        action 3
        wait 1
        action 0
        shot pictures/spinner.png
        wait 1.5
        action 0
        wait 0.2)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, ElementsAre("spun", "shown"));
}
