#include "play/AutoPlayer.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::SizeIs;

/// Everybody who serves what is asked for gets all stars, from the introduction past the last level on.
TEST(PlayTest, WhoServesWellGetsThreeStars) {
    PlayReport report = Play({.levels = LEVELS_TO_PLAY});
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.stars, SizeIs(LEVELS_TO_PLAY));
    EXPECT_THAT(report.stars, Each(3));
    if (LEVELS_TO_PLAY < 30) return;
    std::size_t before = report.memory[19], after = report.memory[29]; // the same level, ten levels later
    EXPECT_LT(after, before + before / 100) << "memory grows";
}

/// And nobody gets stuck.
TEST(PlayTest, WhoOnlyLooksOnGetsThroughWithOneStar) {
    PlayReport report = Play({.levels = LEVELS_TO_PLAY, .serves = false, .knowsTheGame = true});
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.stars, SizeIs(LEVELS_TO_PLAY));
    EXPECT_THAT(report.stars, Each(1));
}
