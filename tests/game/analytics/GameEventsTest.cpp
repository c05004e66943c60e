/*
 * Plays a level to its victory screen, ends a second one early, and compares the events in the
 * diary with what was really played. The helpers act as the player: Serve drags a plate to the
 * waiting customer, Press clicks a button found by its path. TakeEvents takes the lines out of the
 * diary, so each check sees only what has happened since the one before, and the steps depend on
 * their order.
 */
#include "game/analytics/GameEvents.h"

#include "game/game_ui/VictoryScreen.h"
#include "game/settings/SettingsPopupView.h"
#include "game/tutorial/TutorialFixture.h"
#include "services/cloud/DiaryLines.h"

namespace Orvel::Yumbalo {
namespace {

using Corvane::Format;
using testing::ElementsAre;

class GameEventsTest : public TutorialTest {
protected:
    // The diary is read from this folder, so it has to be set before play starts.
    GameEventsTest() { ThisDevice().dataFolder = folder; }
    ~GameEventsTest() override { EndWorld(); }

    /// The game's own events since the last call: "miniGameStart miniGameNumber=integer:1 ...".
    std::vector<std::string> TakeEvents() {
        Run(0.1f);
        const std::string prefix = "cloud event app_gp_";
        std::vector<std::string> events;
        for (const std::string& line : TakeDiaryLines(ThisDevice().dataFolder))
            if (line.starts_with(prefix)) events.push_back(line.substr(prefix.size()));
        return events;
    }
    // The total starts from the 40 that the test stores in miniGameNumberAll, so level 1 gives
    // miniGameNumberAll=integer:41 and level 2 gives 42.
    static std::string Level(const char* action, int number, const std::string& rest) {
        return Format("miniGame{0} miniGameNumber=integer:{1} miniGameNumberAll=integer:{2} {3}", action, number,
                      number + 40, rest);
    }
    static std::string Continue(int number, int seconds) {
        return Level("Continue", number, Format("time=integer:{0}", seconds));
    }

    /// Gives the next customer the dish that it wants, or another one.
    void Serve(bool rightly) {
        // The wait ends once a customer is waiting and an uneaten, draggable plate within 8 units
        // of the middle fits the wish, or with rightly false doesn't fit it. If none was found,
        // nothing is dragged, and the counts checked later will differ.
        FoodItem* plate = nullptr;
        RunUntil([&] {
            if (!Guest() || !Guest()->IsWaiting()) return false;
            for (FoodItem* each : Plates())
                if (each->IsDraggable && !each->IsEaten && std::abs(each->GetTransform().Position().x) < 8 &&
                    (each->FoodItemName() == Guest()->CurrentDish()->name) == rightly)
                    plate = each;
            return plate != nullptr;
        });
        if (!plate) return;
        Drag(*plate, Mouth(*Guest()));
        Drop(Mouth(*Guest()));
        Run(0.5f);
    }
    void Press(const char* name) { Ref(world.FindByPath(name))->Get<Button>()->Click(); }
};

TEST_F(GameEventsTest, TheDiaryTellsOfALevelWithItsRealCountsAndTimes) {
    Preferences::Set("miniGameNumberAll", 40);
    level->customerConfig.customersPerRowCount = 6;
    level->customerConfig.customerPatience = 12;
    Play();
    const double began = Time().unscaled;
    EXPECT_THAT(TakeEvents(),
                ElementsAre(Continue(1, 0), Level("Start", 1, "isBoss=text:False allTasks=integer:6"), Continue(1, 0)));

    RunUntil([&] { return Target(); });
    Run(3, 0.1f);
    Serve(true);
    // Serve runs another half second after the drop, which isn't part of the lesson.
    const int lesson = int(DateTime::UtcNow().SecondsSince(Service<TutorialPassedEventData>().tutorialStartTime) - 0.5);
    EXPECT_GE(lesson, 3);
    EXPECT_THAT(TakeEvents(), ElementsAre(Format("tutorialPassed TutorialNumber=integer:1 Time=integer:{0}", lesson)));

    Press("Pause");
    Run(75, 0.25f);
    // The local clock falls back an hour during the pause, yet the event must still say 75
    // seconds.
    Time().localOffset -= 3600 * Clock::TicksPerSecond; // summer has ended
    Service<Settings>()["music"].SetData("False");
    world.Find<SettingsPopupView>()->Hide(Template::Vizu::ViewAction::Close).Forget();
    RunUntil([] { return Time().scale > 0; });
    EXPECT_THAT(TakeEvents(),
                ElementsAre("openSettings Sound=text:True Vibration=text:True Music=text:True", Continue(1, 75),
                            "closeSettings Sound=text:True Vibration=text:True Music=text:False"));

    // With the lesson's dish that makes three right and two wrong. The last of the six customers
    // gets none and is the one timeout.
    for (bool rightly : {true, false, true, false}) Serve(rightly);
    RunUntil([&] { return world.Find<VictoryScreen>(); });  // the last one waits in vain
    const int seconds = int(Time().unscaled - began + 0.1); // it was loaded before play was pressed
    Run(7.3f, 0.1f);
    Press("Continue");
    const std::string dishes = "correct=integer:3 inCorrect=integer:2 timeout=integer:1";
    EXPECT_THAT(TakeEvents(),
                ElementsAre("openWinScreen minigameNumber=integer:1",
                            Level("Finish", 1, Format("time=integer:{0} isBoss=text:False {1}", seconds, dishes)),
                            "closeWinScreen type=text:click time=integer:7 useReward=text:", Continue(2, 8),
                            Continue(2, 8), testing::StartsWith(Level("Start", 2, "isBoss=text:False"))));

    // The level ends before anyone is served: the zeros show that the counts of level 1 aren't
    // carried over.
    world.Find<GameUI>()->EndLevel();
    Run(4, 0.1f);
    EXPECT_THAT(TakeEvents(), ElementsAre("openWinScreen minigameNumber=integer:2",
                                          Level("Finish", 2,
                                                "time=integer:1 isBoss=text:False correct=integer:0 "
                                                "inCorrect=integer:0 timeout=integer:0")));

    // The clock is now a day behind, before the moment when the victory screen opened. The event
    // must say 0 and not a negative time.
    Time().utcNow -= 24 * 3600 * Clock::TicksPerSecond; // a wrong date is put right
    Press("Continue");
    EXPECT_THAT(TakeEvents(), testing::Contains("closeWinScreen type=text:click time=integer:0 useReward=text:"));
}

} // namespace
} // namespace Orvel::Yumbalo
