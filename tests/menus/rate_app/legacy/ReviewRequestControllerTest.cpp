/*
 * Drives the review request controller from the call to the report of its result. A request
 * appends its callback's word to told, the list in which the fixture also notes raSuccess and
 * raClose, while analytics lines are taken separately through TakeEvents, which empties what it
 * returns. The tests replace the controller between requests to show what outlives it, and end the
 * dialog either by a button with its gate or by destroying it.
 */
#include "menus/rate_app/legacy/ReviewRequestController.h"
#include "corvane/system/Preferences.h"
#include "corvane/text/TextRenderer.h"
#include "menus/rate_app/RateAppSettings.h"
#include "menus/rate_app/legacy/RateUsControllerUni.h"
#include "menus/rate_app/views/RateViewsFixture.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;
using Result = ReviewRequestController::RequestResult;

class ReviewRequestControllerTest : public RateViewsFixture {
protected:
    static ReviewRequestController& Controller() { return *ReviewRequestController::Instance(); }
    Result Request(bool force = false) {
        auto note = [this](bool hasRated) { told.push_back(hasRated ? "rated" : "not rated"); };
        const Result result = Controller().RequestReview(note, force);
        Run(0.05f);
        return result;
    }
    // Ends the dialog by destroying its object rather than by a button, so the request finishes
    // without a rating: the callback says "not rated", and raClose is sent as well. A dialog must
    // be open.
    void CloseDialog() {
        world.Destroy(&Ref(world.Find<RateUsControllerUni>())->Owner());
        Run(0.05f);
    }
    static void ReplaceController() {
        ReviewRequestController::Release(false);
        Run(0.05f);
    }
};

TEST_F(ReviewRequestControllerTest, TheDialogComesAsOftenAsTheServerAllows) {
    for (int show = 0; show < 2; ++show) {
        ASSERT_EQ(Request(), Result::Showed);
        EXPECT_TRUE(CountsAsOpen() && !Gestures::AreOn());
        CloseDialog();
        EXPECT_FALSE(CountsAsOpen() || !Gestures::AreOn());
        ReplaceController();
    }
    EXPECT_THAT(told, testing::UnorderedElementsAre("not rated", "raClose", "not rated", "raClose"));
    TakeEvents();
    EXPECT_EQ(Request(), Result::TooManyCalls);
    // The two shows survived the replaced controllers and reach max=2, so the third request is
    // refused, yet it still raises requests to 3.
    EXPECT_THAT(TakeEvents(),
                ElementsAre("request result=TooManyCalls shows=2 requests=3 max=2 isRated=False forced=False"));
}

TEST_F(ReviewRequestControllerTest, RatingPassesTheGateAndEndsTheRequest) {
    Request();
    Touch("Rate");
    // The gate closes unanswered and the dialog stays, so the button can be touched again; that
    // second touch is attempts=2 within the same requests=1.
    EndGate(false);
    EXPECT_THAT(opener.Opened(), IsEmpty());
    EXPECT_THAT(TakeEvents(), ElementsAre("request action=open"));

    Touch("Rate");
    EndGate(true);
    EXPECT_THAT(opener.Opened(), SizeIs(1));
    EXPECT_THAT(told, testing::UnorderedElementsAre("raSuccess", "rated", "raClose"));
    EXPECT_THAT(TakeEvents(), ElementsAre("btn result=True attempts=2 pg=True",
                                          "request result=Showed shows=1 requests=1 max=2 isRated=True forced=False"));
    ReplaceController();
    EXPECT_EQ(Request(), Result::IsRated);
    EXPECT_EQ(Preferences::Get("ztk/rw/IsRated", 0), 1);
    // The rating is kept under the key checked above, while the flag in RateAppSettings stays
    // false; the two records are separate.
    EXPECT_FALSE(Services().Resolve<RateAppSettings>().Preferences().IsRated());
}

TEST_F(ReviewRequestControllerTest, WithoutTheGateItRatesAtOnce) {
    Serve("ztk_rw_pg", "0");
    Request();
    Touch("Rate");
    EXPECT_THAT(TakeEvents(), testing::Contains("btn result=True attempts=0 pg=False"));
    EXPECT_TRUE(Controller().IsRated());
}

TEST_F(ReviewRequestControllerTest, ADialogThatGoesUnderItsGateOpensNothing) {
    Request();
    Touch("Rate");
    CloseDialog();
    EndGate(true);
    EXPECT_THAT(opener.Opened(), IsEmpty());
    EXPECT_FALSE(Controller().IsRated());
}

TEST_F(ReviewRequestControllerTest, AForcedRequestOpensTheStoreAndCountsOnlyWithANetwork) {
    ThisDevice().reachability = Reachability::None;
    EXPECT_EQ(Request(), Result::NoConnection);
    TakeEvents();
    EXPECT_EQ(Request(true), Result::StoreOpened);
    ThisDevice().reachability = Reachability::Carrier;
    EXPECT_EQ(Request(true), Result::StoreOpened);
    EXPECT_THAT(opener.Opened(), SizeIs(2));
    // Without a network the forced request opens the store but leaves shows=0 and isRated=False;
    // over the carrier it gives shows=1 and isRated=True. The first line already says requests=2
    // because the earlier NoConnection request was counted too.
    EXPECT_THAT(TakeEvents(),
                ElementsAre("request result=StoreOpened shows=0 requests=2 max=2 isRated=False forced=True",
                            "request result=StoreOpened shows=1 requests=3 max=2 isRated=True forced=True"));
}

TEST_F(ReviewRequestControllerTest, AManifestWithoutItsDialogIsAnError) {
    Manifest().RateUs.MenuList.pop_back();
    EXPECT_EQ(Request(), Result::NoPrefab);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Prefab for RateApp not found")));
    EXPECT_EQ(Controller().ShowsCount(), 0);
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("requests=1")));
}

TEST_F(ReviewRequestControllerTest, OnlyAKoreanTitleHasCloserLines) {
    auto spacing = [this] { return world.FindByPath("titleBanner")->Get<TextRenderer>()->style.lineSpacing; };
    Request();
    EXPECT_EQ(spacing(), 1);
    CloseDialog();
    Services().Resolve<App::ILanguageState>().SetCurrentLanguage(ZomaAppUILang::ko);
    Request();
    EXPECT_FLOAT_EQ(spacing(), 0.915f);
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
