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
    ReviewRequestControllerTest() { ReviewRequestController::ConstructStatic(&Manifest()); }

    static ReviewRequestController& Controller() { return *ReviewRequestController::Instance(); }
    Result Request(bool force = false) {
        auto note = [this](bool hasRated) { told.push_back(hasRated ? "rated" : "not rated"); };
        const Result result = Controller().RequestReview(note, force);
        Run(0.05f);
        return result;
    }
    void CloseDialog() {
        world.Destroy(&Ref(world.Find<RateUsControllerUni>())->Owner());
        Run(0.05f);
    }
    static void ReplaceController() {
        ReviewRequestController::Release(false);
        Run(0.05f);
    }
    /// The button always fetches its gate itself, and a warning says so.
    void TearDown() override { TakeLines(); }
};

TEST_F(ReviewRequestControllerTest, TheDialogComesAsOftenAsTheServerAllows) {
    for (int show = 0; show < 2; ++show) {
        ASSERT_EQ(Request(), Result::Showed);
        EXPECT_TRUE(CountsAsOpen() && !Gestures::Get().enabled);
        CloseDialog();
        EXPECT_FALSE(CountsAsOpen() || !Gestures::Get().enabled);
        ReplaceController();
    }
    EXPECT_THAT(told, testing::UnorderedElementsAre("not rated", "raClose", "not rated", "raClose"));
    TakeReports();
    EXPECT_EQ(Request(), Result::TooManyCalls);
    EXPECT_THAT(TakeReports(),
                ElementsAre("request forced=False isRated=False max=2 requests=3 result=TooManyCalls shows=2"));
}

TEST_F(ReviewRequestControllerTest, RatingPassesTheGateAndEndsTheRequest) {
    Request();
    Touch("Rate");
    EndGate(false);
    EXPECT_THAT(opener.Opened(), IsEmpty());
    EXPECT_THAT(TakeReports(), ElementsAre("request action=open"));

    Touch("Rate");
    EndGate(true);
    EXPECT_THAT(opener.Opened(), SizeIs(1));
    EXPECT_THAT(told, testing::UnorderedElementsAre("raSuccess", "rated", "raClose"));
    EXPECT_THAT(TakeReports(), ElementsAre("btn attempts=2 pg=True result=True",
                                           "request forced=False isRated=True max=2 requests=1 result=Showed shows=1"));
    ReplaceController();
    EXPECT_EQ(Request(), Result::IsRated);
    EXPECT_EQ(Preferences::Get("ztk/rw/IsRated", 0), 1);
    EXPECT_FALSE(Services().Resolve<RateAppSettings>().Preferences().IsRated());
}

TEST_F(ReviewRequestControllerTest, WithoutTheGateItRatesAtOnce) {
    switches.hasGate = false;
    Request();
    Touch("Rate");
    EXPECT_THAT(TakeReports(), testing::Contains("btn attempts=0 pg=False result=True"));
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
    TakeReports();
    EXPECT_EQ(Request(true), Result::StoreOpened);
    ThisDevice().reachability = Reachability::Carrier;
    EXPECT_EQ(Request(true), Result::StoreOpened);
    EXPECT_THAT(opener.Opened(), SizeIs(2));
    EXPECT_THAT(TakeReports(),
                ElementsAre("request forced=True isRated=False max=2 requests=2 result=StoreOpened shows=0",
                            "request forced=True isRated=True max=2 requests=3 result=StoreOpened shows=1"));
}

TEST_F(ReviewRequestControllerTest, AManifestWithoutItsDialogIsAnError) {
    Manifest().RateUs.MenuList.pop_back();
    EXPECT_EQ(Request(), Result::NoPrefab);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Prefab for RateApp not found")));
    EXPECT_EQ(Controller().ShowsCount(), 0);
    EXPECT_THAT(TakeReports(), ElementsAre(HasSubstr("requests=1")));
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
