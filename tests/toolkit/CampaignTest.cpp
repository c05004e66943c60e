/*
 * Runs the Campaign page, where Second can't be ready before Third is on the screen, and checks
 * the order of the results and the exit code of runs that are cut short.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(CampaignTest, TheSecondOfThreeUnitsIsTooSlow) {
    // After the first card closes, 1 + 1.5 = 2.5 seconds pass, more than the 2 that Second gets,
    // so Third is there for its picture.
    const auto report = Toolkit::PlayPage("Campaign", R"(
        action 0
        wait 0.2
        shot pictures/campaign_first.png
        tap 0.5 0.6
        wait 1
        shot pictures/campaign_waiting.png
        wait 1.5
        shot pictures/campaign_third.png
        tap 0.5 0.6
        wait 0.2)");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, ElementsAre("First: shown", "Second: TimeoutError: Unit load more than timeout",
                                          "Second came too late", "Third: shown"));
}

TEST(CampaignTest, LeavingInTheMiddleIsNoError) {
    for (const std::string leave : {"quit", "tap 0.5 0.6\nwait 1\nquit", "page Loading\nwait 3"})
        EXPECT_EQ(Toolkit::PlayPage("Campaign", "action 0\nwait 0.2\n" + leave).exitCode, 0) << leave;
}
