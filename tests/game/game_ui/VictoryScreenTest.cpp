/*
 * Follows the victory screen from its appearance, through the counting of coins and the lighting
 * of stars, to the press on Continue. The constructor plays up to a running level and then notes
 * the screen's three events in one string, so that their order can be compared. Coins pass from
 * the level's earnings into the total and reach the preferences only when the player goes on.
 * Several tests interrupt this sequence and check that no coin is lost or counted twice and that
 * nothing sounds afterwards.
 */
#include "game/game_ui/GameInterfaceFixture.h"

using namespace Corvane;
using testing::ElementsAre;
using testing::IsEmpty;

namespace Orvel::Yumbalo {
namespace {

class VictoryScreenTest : public GameInterfaceTest {
protected:
    VictoryScreenTest() {
        // Has to come first, since it is Open inside Play that finds the victory screen.
        Play();
        victory->OnOpen.Add(&*victory, [this] { events += "open "; });
        victory->OnMiniGameFinish.Add(&*victory, [this] { events += "finish "; });
        victory->OnClose.Add(&*victory, [this] { events += "close "; });
    }
    TextGraphic& CoinText() { return *Find("Panel/Coins/Counter/Number")->Get<TextGraphic>(); }
    /// The screen when it has just appeared, and the counts begin.
    void Appear(int coins, int stars = 1) {
        // The earnings have to be set before Show, which begins the counting.
        statistics.coinsEarned = coins;
        statistics.starsEarned = stars;
        victory->Show().Forget();
        Run(1.0f, 0.05f);
    }
    int LitStars() {
        int lit = 0;
        // A lit star is recognised by its sprite; each comparison adds 0 or 1.
        for (const char* star : {"Star1", "Star2", "Star3"}) lit += Find(star)->Get<Picture>()->sprite->name == "star";
        return lit;
    }
    std::string events;
};

TEST_F(VictoryScreenTest, NumbersRiseQuicklyAndRestBeforeTheLast) {
    // Each entry reads "step:number", with a tenth of a second between steps. For 3 coins the text
    // turns to 1 at step 4, 2 at step 5 and 3 at step 7, so the last number waits a step longer.
    // Thirty coins take no more steps than ten, because the numbers jump.
    struct {
        int coins;
        std::string shown; // the new number of each step that has one
        int steps;
    } cases[] = {{0, "", 0},
                 {1, "3:1 ", 3},
                 {3, "4:1 5:2 7:3 ", 7},
                 {10, "3:1 4:2 5:3 6:4 7:5 8:6 9:7 10:8 11:9 21:10 ", 21},
                 {30, "2:1 3:3 4:7 5:11 6:15 7:19 8:22 9:25 10:27 11:28 12:29 21:30 ", 21}};
    // Switched on without Show, so that no other count runs beside the measured one.
    victory->Owner().SetActive(true);
    for (const auto& each : cases) {
        // Each case is a level of its own, since a level's coins are banked once.
        statistics.StartNewLevel({});
        statistics.coinsEarned = each.coins;
        CoinText().SetText("0");
        std::string before = "0", shown;
        int steps = 0;
        for (Task<> count = victory->CountCoins(); count.IsRunning(); Run(0.1f, 0.1f)) {
            ++steps;
            // The assignment inside also remembers the new text, so a number is noted only when it
            // changes.
            if (CoinText().Text() != before) shown += std::to_string(steps) + ":" + (before = CoinText().Text()) + " ";
        }
        EXPECT_EQ(shown, each.shown);
        EXPECT_EQ(steps, each.steps) << each.coins;
    }
    // 0 + 1 + 3 + 10 + 30, each banked once.
    EXPECT_EQ(statistics.totalCoins, 44);
}

TEST_F(VictoryScreenTest, StarsFollowTheCoinsAndTheApplauseThem) {
    // Without coins to count the first star is lit as soon as the screen has appeared.
    Appear(0, 3);
    for (int lit : {1, 2, 3}) {
        EXPECT_EQ(LitStars(), lit);
        // Take empties the list each time, so after the third star only the applause is left.
        EXPECT_EQ(witness.Take().back(), "coin");
        Run(0.5f, 0.1f);
    }
    EXPECT_THAT(witness.Take(), ElementsAre("applause"));
    Run(1);
    EXPECT_EQ(Find("Star2")->GetTransform().LocalScale(), Vector3::One);
    EXPECT_NEAR(Find("Star2")->Get<ElementRect>()->AnchoredPosition().y, 112, 0.01);
    // No "close" yet: the stars finish the show, but only the player leaves it.
    EXPECT_EQ(events, "open finish ");
}

TEST_F(VictoryScreenTest, CoinsAreBankedOnceHoweverOftenTheyAreCounted) {
    Appear(3);
    Run(1);
    EXPECT_EQ(statistics.totalCoins, 3);
    statistics.AddCoins(3); // a reward
    victory->CountCoins().Forget();
    Run(2);
    EXPECT_EQ(CoinText().Text(), "6");
    // 3 earned and 3 as a reward; banking the first three again would give at least 9.
    EXPECT_EQ(statistics.totalCoins, 6);
    EXPECT_FALSE(Preferences::Has("TotalCoins")) << "whoever leaves now plays the level again, and earns them then";
    Press("Continue");
    // Continue starts the next level, and the fixture's loader saves the progress on the way.
    EXPECT_EQ(Preferences::Get("TotalCoins", 0), 6);
}

TEST_F(VictoryScreenTest, WhoGoesOnEarlyLosesNothing) {
    for (float counted : {0.5f, 1.5f}) { // while the screen appears, and while it counts
        events.clear();
        int before = statistics.totalCoins;
        statistics.coinsEarned = 20;
        statistics.starsEarned = 3;
        victory->Show().Forget();
        Run(counted);
        Press("Continue");
        // "finish" still comes before "close", although the player cut the show short.
        EXPECT_EQ(events, "open finish close ");
        EXPECT_EQ(Preferences::Get("TotalCoins", 0), before + 20);

        witness.Take();
        Run(5);
        EXPECT_EQ(events, "open finish close ");
        // The full 20 were banked at the press; a count still running in the background would add
        // to them.
        EXPECT_EQ(statistics.totalCoins, before + 20);
        EXPECT_THAT(witness.Take(), IsEmpty()) << "neither coins nor stars go on in the next level";
    }
}

TEST_F(VictoryScreenTest, TheStarsEndWithTheScreen) {
    statistics.coinsEarned = 0;
    statistics.starsEarned = 3;
    victory->Show().Forget();
    Run(1.2f);
    ASSERT_EQ(LitStars(), 1);
    // Destroyed between the first and the second star, so the waiting task has to end with its
    // object.
    world.Destroy(&victory->Owner());
    witness.Take();
    Run(2);
    EXPECT_THAT(witness.Take(), IsEmpty());
}

TEST_F(VictoryScreenTest, TheBannerIsAwayWhileItShows) {
    LoadBannerArtboard(*world.container);
    Appear(0);
    EXPECT_THAT(ads->Take(), ElementsAre("no banner"));
    Press("Continue");
    EXPECT_THAT(ads->Take(), ElementsAre("Banner"));
}

TEST_F(VictoryScreenTest, ItNamesTheNextLevelAndNotesItsTime) {
    Appear(0);
    EXPECT_EQ(Find("Ribbon/Level")->Get<TextGraphic>()->Text(), "Level 2");
    Run(74, 0.5f);
    Press("Continue");
    // 1 second in Appear and 74 here.
    EXPECT_EQ(closeData.time, 75);
    EXPECT_EQ(openData.miniGameNumber, 1);
    EXPECT_FALSE(victory->IsActiveAndEnabled());
}

} // namespace
} // namespace Orvel::Yumbalo
