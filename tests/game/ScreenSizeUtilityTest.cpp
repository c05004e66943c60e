/*
 * Checks that a safe area of 1350 by 1000 isn't slim while 1349 by 1000 is, and that IsSlimScreen
 * keeps its first answer when the area changes afterwards.
 */
#include "game/ScreenSizeUtility.h"

#include "corvane/EngineFixture.h"
#include "corvane/system/Device.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

using ScreenSizeUtilityTest = EngineTest;

TEST_F(ScreenSizeUtilityTest, TheFirstAnswerHolds) {
    ThisDevice().safeArea = {50, 0, 1350, 1000};
    EXPECT_FALSE(ScreenSizeUtility::IsSlimScreen());
    ThisDevice().safeArea = {50, 0, 1349, 1000};
    EXPECT_TRUE(ScreenSizeUtility::CalculateIfSlimScreen());
    EXPECT_FALSE(ScreenSizeUtility::IsSlimScreen()) << "what is laid out already can't change";
}
