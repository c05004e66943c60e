/*
 * Plays the Tabs page, first with an option that has to be applied, then with two tabs tapped in
 * quick succession.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(TabsTest, AnOptionIsAppliedAndQuickTapsLeaveOnePageOpen) {
    // Apply is tapped three times but tells one result: first nothing is chosen, and at the end it
    // is closed. Sound and Music have their switches in the same place, so a page left open would
    // tell of a wrong one.
    const Toolkit::PageReport report = Toolkit::PlayPage("Tabs", R"(
        wait 0.5
        tap 0.5 0.667   # Apply, with nothing chosen
        tap 0.6 0.486   # Off
        wait 0.5
        shot pictures/tabs_chosen.png
        tap 0.5 0.667   # Apply
        wait 0.5
        tap 0.5 0.667   # which is closed now
        shot pictures/tabs_applied.png
        tap 0.5 0.208   # Sound
        tap 0.656 0.208 # Music, while the first page still goes
        wait 1.5
        tap 0.61 0.5    # where both of these pages have their switch
        wait 0.5
        shot pictures/tabs_third.png
        tap 0.227 0.208 # back
        wait 1
        tap 0.61 0.5
        wait 0.5
        shot pictures/tabs_back.png)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, testing::ElementsAre("tab Vibration", "vibration is False", "tab Sound", "tab Music",
                                                   "music is False", "tab Sound", "sound is False"));
}
