/*
 * Checks when the settings allow a rate menu and where their values come from: the game counters
 * in the local preferences, single switches from the server, and its record. Tests store or serve
 * values, then ask through After or ReviewSettingManager. Asking isn't neutral, since a Success
 * uses up a counter and the first number served for a switch is kept, so the order of the lines
 * matters.
 */
#include "menus/rate_app/RatingFixture.h"
#include "menus/rate_app/ReviewSettingManager.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::StandardMenus {
namespace {

using enum ShowResult;
using Prefs::LocalPrefs;

class RateAppSettingsTest : public RatingTest {
protected:
    RateAppSettingsTest() { Launch(); }
    // Plays the games and then asks. A refusal leaves the counters as they are, so games add up
    // over several calls until one succeeds.
    static ShowResult After(int finished, int notFinished = 0) {
        while (finished-- > 0) Engine().IncrementGameFinished();
        while (notFinished-- > 0) Engine().IncrementGameNotFinished();
        return Engine().Settings().CanShowRateAppResult();
    }
};

TEST_F(RateAppSettingsTest, TheFirstNumberThatTheServerGivesForASwitchStays) {
    EXPECT_TRUE(ReviewSettingManager::IsParentalGateEnabled());
    // A number other than 0 switches on, even a negative one, and serving one key leaves the
    // others at their defaults.
    Serve("ztk_rw_moveToStore", "-1");
    EXPECT_TRUE(ReviewSettingManager::IsAlwaysStoreEnabled());
    EXPECT_TRUE(ReviewSettingManager::IsParentalGateEnabled());
    EXPECT_EQ(ReviewSettingManager::MaxShowCount(), 2);

    // Reading the default earlier hasn't fixed it, so this 0 still counts and is kept against the
    // later 1. The number of shows is no switch and follows the server.
    Serve("ztk_rw_pg", "0");
    EXPECT_FALSE(ReviewSettingManager::IsParentalGateEnabled());
    Serve("ztk_rw_pg", "1");
    EXPECT_FALSE(ReviewSettingManager::IsParentalGateEnabled());
    Serve("ztk_rw_maxShows", "7");
    EXPECT_EQ(ReviewSettingManager::MaxShowCount(), 7);
}

TEST_F(RateAppSettingsTest, WhatIsNoNumberTakesNoGateAway) {
    Serve("ztk_rw_pg", "true");
    EXPECT_TRUE(ReviewSettingManager::IsParentalGateEnabled());
    // The second read logs no further error, and the text isn't kept as a value, so the 0 served
    // later takes effect.
    EXPECT_TRUE(ReviewSettingManager::IsParentalGateEnabled());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("ztk_rw_pg is 'true', which is no number")));
    Serve("ztk_rw_pg", "0");
    EXPECT_FALSE(ReviewSettingManager::IsParentalGateEnabled());
}

TEST_F(RateAppSettingsTest, CountersAreSavedAtOnceAndTakeAnyStoredText) {
    // Text that is no number counts as 0 and becomes 1 with the next game. The highest int stays
    // where it is instead of overflowing, and 5 is read as true.
    LocalPrefs().SetBy("ztk/rw/gameFinishedCount", "many");
    LocalPrefs().SetBy("ztk/rw/gameNotFinishedCount", "2147483647");
    LocalPrefs().SetBy("ztk/rw/IsRated", "5");
    Counters().IncrementGameFinished();
    Counters().IncrementGameNotFinished();
    Counters().MarkAsFirstShowed();
    Counters().SetShowedCount(4);

    // Nothing is saved explicitly before this, so the values survive only if each setter has
    // stored them.
    Relaunch();
    EXPECT_EQ(RateAppPreferences().ToString(),
              "===RateAppPreferences===\nGameFinishedCount: 1\nGameNotFinishedCount: 2147483647\nShowedCount: 4\n"
              "IsRated: True\nIsFirstShowed: True\n");
    EXPECT_EQ(LocalPrefs().GetBy("ztk/rw/rateAppShowedCount"), "4");
    EXPECT_EQ(LocalPrefs().GetBy("ztk/rw/isFirstShowed"), "1");
}

TEST_F(RateAppSettingsTest, AYesUsesUpOnlyTheCounterThatHasAllowedIt) {
    // The first time takes 2 finished games, later ones 3 finished or 5 unfinished. After(2) falls
    // short of 3, so the 9 unfinished ones allow it and drop to 0, while the 2 stay. Four
    // unfinished games are then too few, a fifth is enough, and one more finished game makes 3.
    EXPECT_EQ(After(1, 9), DisturbingNewUser) << "unfinished games don't count before the first time";
    EXPECT_EQ(After(1), Success);
    EXPECT_EQ(After(3), Success);
    EXPECT_EQ(Counters().GameNotFinishedCount(), 9);
    EXPECT_EQ(After(2), Success);
    EXPECT_EQ(After(0, 4), NotEnoughGames);
    EXPECT_THAT(TakeLines(), testing::Contains(HasSubstr("were played (2 out of 3) or attempted (4 out of 5)")));
    EXPECT_EQ(After(0, 1), Success);
    EXPECT_EQ(After(1), Success);
    EXPECT_EQ(Counters().ShowedCount(), 0);
}

TEST_F(RateAppSettingsTest, RefusalsHaveAnOrderAndCostNothing) {
    // All reasons to refuse hold at once, and each is removed to uncover the next: connection,
    // rated, shutdown. The limit of shows is reached too but isn't named, as shutdown comes before
    // it.
    ServeRecord(R"({"Settings": {"Shutdown": true}, "Periodicity": {"MaxCount": 1}})");
    Counters().MarkAsRated();
    Counters().SetShowedCount(1);
    ThisDevice().reachability = Reachability::None;
    EXPECT_EQ(After(2), NoConnection);
    ThisDevice().reachability = Reachability::Carrier;
    EXPECT_EQ(After(0), IsAlreadyRated);
    Counters().SetIsRated(false);
    EXPECT_EQ(After(0), ShutdownRemotely);
    EXPECT_EQ(Counters().GameFinishedCount(), 2);
}

TEST_F(RateAppSettingsTest, WhatTheRecordLeavesOutStays) {
    ServeRecord(
        R"({"Periodicity": {"MaxCount": 1}, "MenuType": {"ContactUs": "fox"}, "Settings": {"Parental": false}})");
    Counters().SetShowedCount(1);
    EXPECT_EQ(After(2), MaxShowCountReached);
    // Besides the three values served, the rest show their defaults. The comparison stops at the
    // heading of the preferences, so the counters don't matter.
    EXPECT_THAT(Engine().Settings().ToExtendedSettings(), StartsWith(R"(===RateAppRemoteSettings===
===Periodicity===
First: 2
FinishedGame: 3
MaxCount: 1
NotFinishedGame: 5

===Settings===
Shutdown: False
Parental: False
ContactUs: True
SharingMenuLink: True

===MenuType===
ContactUs: fox
RateUs: yes_no_panda
SharingMenuLink: share_panda

===Internet===
Reachability: LocalNetwork

===RateAppPreferences===
)"));
    EXPECT_THROW(Engine().Settings().ParentalMenuDesign(), NotSupported);
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
