#include "play/AutoPlayer.h"

#include <gmock/gmock.h>

using testing::_;
using testing::Each;
using testing::ElementsAre;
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

/// Touches at random, mostly in the levels, but also in the settings, at the gate and on ads: afterwards the game goes
/// on as if nothing had been.
class WildPlayTest : public testing::TestWithParam<std::pair<int, int>> {};
TEST_P(WildPlayTest, NothingThatIsTouchedBreaks) {
    auto [seed, firstLevel] = GetParam();
    PlayReport report = Play({.levels = 2, .firstLevel = firstLevel, .wildSeconds = 1200, .seed = seed});
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.stars, ElementsAre(_, 3)); // the first level has begun wildly
    EXPECT_GT(report.wildPlay, 600);              // 800 is usual, and 10 levels
    EXPECT_GT(report.wildLevels, 4);
    EXPECT_GT(report.gates, 0);
}
INSTANTIATE_TEST_SUITE_P(Seeds, WildPlayTest,
                         testing::Values(std::pair(1, 1), std::pair(2, 1), std::pair(3, 9), std::pair(4, 19)));

/// The same with the maker's other games on the screen, their gallery and their store pages.
class WildGalleryTest : public testing::TestWithParam<int> {};
TEST_P(WildGalleryTest, NothingThatIsTouchedBreaks) {
    PlayReport report =
        Play({.levels = 2, .wildSeconds = 600, .knowsTheGame = true, .withSamples = true, .seed = GetParam()});
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.stars, ElementsAre(_, 3)); // the first level has begun wildly
    EXPECT_GT(report.wildPlay, 300);
    EXPECT_GT(report.otherGames, 0);
}
INSTANTIATE_TEST_SUITE_P(Seeds, WildGalleryTest, testing::Values(1, 2));
