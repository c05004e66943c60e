/*
 * Tries the cheat buttons as a tester would use them: the speed panel on bare belts, and skipping,
 * loading and resetting levels in the whole game. Preferences are written before Play, so that the
 * game starts from them.
 */
#include "game/game_ui/Cheats.h"

#include "game/conveyor/ConveyorFixture.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/tutorial/TutorialFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

TEST_F(BeltTest, TheSpeedPanelShowsTheBeltsAsTheyRun) {
    belts.topFoodSet = belts.bottomFoodSet;
    belts.twoConveyorMode = true;
    belts.topSpeed = -2.5f;
    Begin(3);
    // Runs on the copy as it is made, since the panel needs the manager to read and set the
    // speeds.
    auto construct = [this](SceneObject& copy) { copy.Get<CheatConveyorSpeed>()->Construct(manager); };
    world.Copy(Assets::Get<SceneObject>("templates/Cheats"), nullptr, construct);
    auto speeds = [this] {
        return std::pair(manager->TopLine().ConveyorSpeed(), manager->BottomLine().ConveyorSpeed());
    };

    world.FindByPath("Speeds")->Get<Button>()->Click();
    // Opening the panel must only show the speeds: a slider that wrote its own value back would
    // change them here.
    EXPECT_EQ(speeds(), std::pair(-2.5f, 3.0f));
    EXPECT_EQ(world.FindByPath("SpeedPanel/TopText")->Get<Label>()->Text(), "-2.5");
    world.FindByPath("SpeedPanel/Bottom")->Get<Slider>()->SetValue(7);
    EXPECT_EQ(speeds(), std::pair(-2.5f, 7.0f));
    // The same button closes the panel again.
    world.FindByPath("Speeds")->Get<Button>()->Click();
    EXPECT_FALSE(world.FindByPath("SpeedPanel"));
}

using CheatsTest = TutorialTest;

TEST_F(CheatsTest, SkippingLeadsToOneVictoryScreenWithoutStarsHoweverOftenItIsTapped) {
    Preferences::Set("TutorialPassed", 1);
    Play();
    Run(2, 0.1f);
    int openings = 0;
    // The screen is inactive until it opens, so the search has to include such objects.
    world.Find<VictoryScreen>(Search::InactiveToo)->OnOpen.Add(this, [&] { ++openings; });
    for (int tap = 0; tap < 2; ++tap) Tap(OnScreen(world.Find<SkipLevel>()->GetTransform().Position()));
    Run(5, 0.1f);
    EXPECT_EQ(openings, 1);
    EXPECT_EQ(Service<GameStatisticsModel>().starsEarned, 0);
}

TEST_F(CheatsTest, TheLevelPanelCountsFromOneAndResetForgetsTheProgress) {
    Preferences::Set("TutorialPassed", 1);
    Preferences::Set("TotalCoins", 9);
    Play();
    Run(2, 0.1f);
    const auto& statistics = Service<GameStatisticsModel>();
    world.FindByPath("Levels")->Get<Button>()->Click();
    world.FindByPath("LevelPanel/Number")->Get<Slider>()->SetValue(5);
    EXPECT_EQ(world.FindByPath("LevelPanel/NumberText")->Get<Label>()->Text(), "5");
    world.FindByPath("LevelPanel/Load")->Get<Button>()->Click();
    EXPECT_TRUE(Service<IGameplayModel>().IsBossLevel()) << "the fifth is the first with a boss";

    EXPECT_EQ(statistics.totalCoins, 9);
    world.FindByPath("Reset")->Get<Button>()->Click();
    EXPECT_EQ(statistics.totalCoins, 0);
    // The fallback is 0 too, so it makes no difference whether the reset stores a zero or removes
    // the entry.
    EXPECT_EQ(Preferences::Get("TotalCoins", 0), 0);
}
