/*
 * Takes the Popups page through its four layouts with taps, a drag and a countdown, and then
 * leaves it while a popup is still on its way. The story names the popup and the answer, so a tap
 * that wrongly gets through shows up as another entry or another order.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(PopupsTest, AFingerGetsThroughAllFourLayouts) {
    // In the second popup the button is tapped 2 seconds after it was asked for, in vain, and
    // again 1.5 seconds later, which counts.
    const Toolkit::PageReport report = Toolkit::PlayPage("Popups", R"(
        action 0
        wait 0.5
        shot pictures/popup_long.png
        action 1 # the popup covers it
        press 0.5 0.55
        move 0.5 0.2 0.2
        release
        shot pictures/popup_scrolled.png
        tap 0.758 0.194
        wait 0.1

        action 1
        wait 2
        tap 0.5 0.757 # too early
        shot pictures/popup_timer.png
        action 2 # so this is still covered
        wait 1.5
        tap 0.5 0.757
        wait 0.1

        action 2
        wait 0.5
        shot pictures/popup_two.png
        tap 0.344 0.757
        wait 0.1

        action 3
        wait 0.5
        shot pictures/popup_three.png
        tap 0.5 0.82
        wait 0.1)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, testing::ElementsAre("Simple: Close", "Image: Yes", "Two: No", "Three: Yes"));
}

TEST(PopupsTest, LeavingWhileAViewIsOnItsWayLeavesNothingOverTheNextPage) {
    // The page changes right after action 2, and that popup must not turn up later: the story has
    // no "Two" at all.
    const Toolkit::PageReport report = Toolkit::PlayPage("Popups", R"(
        action 2
        page Survey
        wait 0.3
        page Popups
        wait 0.3
        action 3
        wait 0.5
        tap 0.5 0.82
        wait 0.1)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, testing::ElementsAre("Three: Yes"));
}
