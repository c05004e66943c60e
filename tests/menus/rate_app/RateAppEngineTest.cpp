/*
 * Checks how the engine allows or refuses a rate menu, opens the store and tells the caller of the
 * end of a run. The constructor launches the services, after which tests set counters or server
 * values, start a run through Engine() or the static facade, and answer it with Say. Results are
 * read from ends, the counters, the reports and the opened addresses.
 */
#include "menus/rate_app/RateAppEngine.h"

#include "menus/rate_app/RateAppServiceLocator.h"
#include "menus/rate_app/RatingFixture.h"
#include "menus/rate_app/ReviewSettingManager.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::StandardMenus {
namespace {

class RateAppEngineTest : public RatingTest {
protected:
    RateAppEngineTest() { Launch(); }
};

TEST_F(RateAppEngineTest, ARefusalFiresNothingAndAForcedShowCounts) {
    EXPECT_EQ(Engine().ShowExplained({}, NotingEnd()), ShowResult::DisturbingNewUser);
    EXPECT_FALSE(world.Find<AnyAnswerView>());
    EXPECT_THAT(ends, IsEmpty());
    // The callback of the refused request is still there: the first Finish calls it without an
    // action, noted as "none", and the second finds nobody left to tell.
    Engine().Finish({});
    Engine().Finish({.StoreOpened = true});
    EXPECT_THAT(ends, ElementsAre("none"));

    // A forced show goes past the mark as rated, and number=1 proves that it was counted.
    Counters().MarkAsRated();
    EXPECT_TRUE(Force());
    Say({.Closed = true});
    EXPECT_THAT(TakeHeard(), ElementsAre("ztk_rw_rateUs action=close menuType=yes_no_panda number=1"));
    EXPECT_THAT(ends, ElementsAre("none", "close"));
}

TEST_F(RateAppEngineTest, AMenuThatCantBeShownEndsTheRun) {
    // Without its tag the camera isn't found, so the menu has nowhere to appear. The run then ends
    // as "badly" and isn't counted as shown.
    camera.Owner().tag = "";
    EXPECT_FALSE(Force());
    EXPECT_THAT(TakeErrors(), ElementsAre(AllOf(HasSubstr("Couldn't show RateAppMenu"), HasSubstr("camera"))));

    ServeRecord(R"({"MenuType": {"RateUs": "fox"}})");
    EXPECT_EQ(Engine().ShowExplained({{}, true}, NotingEnd()), ShowResult::RateAppMenuFailed);
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("Couldn't show RateAppMenu with design fox")));
    EXPECT_THAT(ends, ElementsAre("badly", "badly"));
    EXPECT_EQ(Counters().ShowedCount(), 0);
    EXPECT_EQ(TakeReports(), "");
}

TEST_F(RateAppEngineTest, WhoHearsOfTheEndMayBeginTheNextRunOrThrow) {
    // The callback starts a new run before it throws. The error is logged, and the new run must
    // keep its own callback, which later notes "close".
    Engine().Show({}, {[this](auto&) {
                      Force();
                      throw Error("an upset caller");
                  }});
    Engine().Finish({});
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("an upset caller")));
    Say({.Closed = true});
    EXPECT_THAT(ends, ElementsAre("close"));
}

TEST_F(RateAppEngineTest, TheStoreOpensWithoutAMenu) {
    EXPECT_FALSE(Engine().TryOpenSystemRate(false));
    EXPECT_THAT(opener.Opened(), IsEmpty());

    // Two finished games are enough for the first unforced try. It uses them up, so the counter is
    // back at 0, while number=0 shows that no menu was counted.
    Counters().SetGameFinishedCount(2);
    EXPECT_TRUE(Engine().TryOpenSystemRate(false));
    EXPECT_THAT(opener.Opened(), ElementsAre(StorePage + std::string("&reviewId=0")));
    EXPECT_THAT(TakeHeard(), ElementsAre("ztk_rw_rateUs action=openStore menuType=yes_no_panda number=0"));
    EXPECT_TRUE(Counters().IsRated());
    EXPECT_EQ(Counters().GameFinishedCount(), 0);
}

TEST_F(RateAppEngineTest, TheServerMayNameAnotherPage) {
    for (const char* url : {" appPage", "APPpage", "https://reviews.example/a?b"}) {
        // Taking the mark back each time makes every address prove anew that it sets it.
        Counters().SetIsRated(false);
        Serve("ztk_rw_url", url);
        EXPECT_TRUE(Engine().TryOpenSystemRate(true));
        EXPECT_TRUE(Counters().IsRated()) << "even if nothing opens";
    }
    EXPECT_THAT(opener.Opened(), ElementsAre(StorePage, "https://reviews.example/a?b"));
}

TEST_F(RateAppEngineTest, AnIPhoneIsAskedForItsOwnFormThreeTimes) {
    ThisDevice().platform = Platform::IPhone;
    // The first three calls use the system's form and store their count; from the fourth on the
    // store page opens and the count stays at 3.
    for (int i = 0; i < 5; ++i) Engine().TryOpenSystemRate(true);
    EXPECT_EQ(TakeReports(), "openNative openNative openNative openStore openStore");
    EXPECT_EQ(Prefs::LocalPrefs().GetInt("ztk/rw/RateAppShowsCount"), 3);
}

TEST_F(RateAppEngineTest, TheFacadeCallsWhatIsAssignedAtTheEnd) {
    int closings = 0;
    RateAppEngine::Close();
    EXPECT_FALSE(RateAppEngine::TryShow());
    RateAppEngine::IncrementGameFinished();
    RateAppEngine::IncrementGameFinished();
    EXPECT_TRUE(RateAppEngine::TryShow());
    // Assigned after the menu has been shown, and still called, since the handler is looked up
    // when the run ends.
    RateAppEngine::Closed() = [&] { ++closings; };
    Say({.Closed = true});
    EXPECT_EQ(closings, 1);

    EXPECT_TRUE(RateAppEngine::ForceShow());
    // Close and the answer after it belong to one run, so together they add a single call.
    RateAppEngine::Close();
    Say({.Closed = true});
    EXPECT_EQ(closings, 2);
    EXPECT_EQ(RateAppEngine::AnalyticsKey(), RateAppEngine::Settings().AnalyticsKey());
}

TEST_F(RateAppEngineTest, TheFacadesLeadToTheServicesOfThisWorldOnly) {
    EXPECT_EQ(&RateAppServiceLocator::ParentalMenu(), &Gate());
    EXPECT_EQ(&RateAppServiceLocator::RateAppMenu(), &Services().Resolve<IRateAppMenu>());
    EXPECT_THAT(RateAppServiceLocator::ShareAppLink(), EndsWith("/store/apps/details?id=com.orvel.yumbalo"));

    // The new world has no menus bound because Launch isn't called again. The facades must throw
    // there instead of leading to services of the old world.
    Relaunch();
    EXPECT_THAT(RateAppServiceLocator::RateAppMenu,
                ThrowsMessage<InvalidOperation>(StartsWith("rateAppMenus for RateApp not configured, please call")));
    EXPECT_THROW(RateAppEngine::TryShow(), InvalidOperation);
    EXPECT_THROW(ReviewSettingManager::IsParentalGateEnabled(), InvalidOperation);
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
