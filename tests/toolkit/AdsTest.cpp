/*
 * Plays the Ads page by script, compares what it tells, and checks that two equal runs draw equal
 * pictures. The pictures lie in the working directory, outside the temporary data of a run, so a
 * test can read them afterwards.
 */
#include "corvane/platform/Files.h"
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(AdsTest, EachFormatComesAndHasItsWayOut) {
    // Action 1 is played twice but its reward is expected once. The last action 0 has only a
    // second before quit, so no second closing is told.
    const auto report = Toolkit::PlayPage("Ads", R"(wait 4
        shot pictures/ads_page.png
        action 0
        wait 5.1
        shot pictures/ads_interstitial.png
        key Escape
        wait 1
        action 1
        wait 9
        tap 0.06 0.1      # too early for the reward
        wait 15
        action 1
        wait 10.2
        tap 0.06 0.1
        wait 1
        action 2
        wait 20.2
        action 0
        wait 1
        quit)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story,
                testing::ElementsAre("The interstitial has closed", "The rewarded ad has given its reward",
                                     "The rewarded interstitial has given its reward"));
}

TEST(AdsTest, TheSameScriptGivesTheSamePictures) {
    // Both runs write the same file, so the content has to be read before the next run replaces
    // it.
    auto picture = [] {
        Toolkit::PlayPage("Ads", "wait 4\naction 2\nwait 6\nshot pictures/ads_rewarded.png");
        return Corvane::ReadFile("pictures/ads_rewarded.png");
    };
    EXPECT_TRUE(picture() == picture());
}
