/*
 * Checks when the tutorial model asks for help and when it reports help as received, with no game
 * scene around it. Listen counts both events, and Wait makes frames of one second, each followed
 * by a Tick.
 */
#include "game/tutorial/TutorialModel.h"

#include "corvane/EngineFixture.h"
#include "corvane/system/Preferences.h"
#include "game/levels/GameplayModel.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

namespace {

class TutorialModelTest : public EngineTest {
protected:
    void Listen(TutorialModel& model) {
        model.OnShouldShowHelp.Add(this, [this](bool) { ++asked; });
        model.OnHelpReceived.Add(this, [this] { ++received; });
    }
    /// Seconds of play without a touch.
    void Wait(TutorialModel& model, int seconds) {
        for (int i = 0; i < seconds; ++i) {
            world.Frame(1);
            model.Tick();
        }
    }
    GameplayModel gameplay{Named<"DefaultFoodSet", FoodSet>{nullptr}};
    int asked = 0, received = 0;
};

TEST_F(TutorialModelTest, AsksForHelpAfterMistakesUntilADishIsRight) {
    TutorialModel model(gameplay);
    Listen(model);
    model.ReceiveDish(true);
    EXPECT_EQ(asked + received, 0);
    model.ReceiveDish(false);
    model.ReceiveDish(false);
    model.ReceiveDish(true);
    model.ReceiveDish(true);
    EXPECT_EQ(asked, 2);
    // The second right dish has no open request to answer, so it reports nothing.
    EXPECT_EQ(received, 1);
}

TEST_F(TutorialModelTest, AsksForHelpWhenNothingHappensAfterTheIntroduction) {
    TutorialModel model(gameplay);
    Listen(model);
    Wait(model, 40);
    EXPECT_EQ(asked, 0);
    model.TutorialShown();
    Wait(model, 15);
    EXPECT_EQ(asked, 0);
    Wait(model, 2);
    // After 15 silent ticks the 16th and the 17th each ask.
    EXPECT_EQ(asked, 2);
    gameplay.SetPaused(true);
    // One paused tick starts the count anew; otherwise the next 15 would ask again.
    Wait(model, 1);
    gameplay.SetPaused(false);
    Wait(model, 15);
    EXPECT_EQ(asked, 2);
    EXPECT_FALSE(TutorialModel(gameplay).ShouldShowIntroTutorial());
}

} // namespace
