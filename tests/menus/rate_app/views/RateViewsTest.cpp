/*
 * Runs the rate views through touches and frames and compares what callers, older listeners,
 * messages and analytics hear. Open asks the bound IRateAppMenu for a design; the callbacks and
 * listeners turn answers into short lines in told, next to the fixture's raSuccess and raClose, so
 * one list shows both content and order. A second fixture does the same for RateAppRequester,
 * whose result depends on the parental gate.
 */
#include "corvane/core/Clock.h"
#include "menus/rate_app/RateAppServiceLocator.h"
#include "menus/rate_app/RateAppSettings.h"
#include "menus/rate_app/RateMenuPauseListener.h"
#include "menus/rate_app/legacy/LegacyRateAppMenu.h"
#include "menus/rate_app/views/RateAppOpenButton.h"
#include "menus/rate_app/views/RateAppRequester.h"
#include "menus/rate_app/views/RateAppStarsUIView.h"
#include "menus/rate_app/views/RateViewsFixture.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;

class RateViewsTest : public RateViewsFixture {
protected:
    // With the game's time at a standstill, the delays tested below can pass in real time alone.
    RateViewsTest() { Time().scale = 0; }

    // Unset fields leave no trace in the line, so a comparison also proves which ones the view
    // filled: MenuType "Stars" with Stars=2 gives "Succeed Stars stars=2", and a missing type
    // would show as "?".
    template<class Answer> void Note(const std::string& who, const Answer& answer) {
        std::string line = who + " " + answer.MenuType.value_or("?");
        if (answer.Stars) line += " stars=" + std::to_string(*answer.Stars);
        if (answer.Rated) line += *answer.Rated ? " yes" : " no";
        if (answer.Closed) line += *answer.Closed ? " closed" : " open";
        told.push_back(line);
    }
    RateAppMenuEvents NotingAnswers() {
        return {[this](auto& answer) { Note("Closed", answer); }, [this](auto& answer) { Note("Succeed", answer); }};
    }
    bool Open(const std::string& design, RateAppMenuEvents events) {
        MenuConfig config;
        const bool isShown = Services().Resolve<IRateAppMenu>().Show(design, config, std::move(events));
        Run(0.05f);
        return isShown;
    }
    bool Open(const std::string& design) { return Open(design, NotingAnswers()); }
    template<class T = RateAppUIView> Ref<T> Shown() const { return world.Find<T>(); }
    float XOf(std::string_view name) const { return Ref(world.FindByPath(name))->GetTransform().Position().x; }
};

TEST_F(RateViewsTest, EachAnswerReachesOldListenersThenTheMenuAndTheViewGoes) {
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"Yes", {"raSuccess", "old Rated YesNo yes", "Succeed YesNo yes", "raClose"}},
        {"No", {"old Rated YesNo no", "Succeed YesNo no", "raClose"}},
        {"Close", {"old Closed YesNo closed", "Closed YesNo closed", "raClose"}},
        {"LockScreen", {"old Closed YesNo closed", "Closed YesNo closed", "raClose"}}};
    for (const auto& [button, expected] : cases) {
        ASSERT_TRUE(Open("YesNo"));
        EXPECT_TRUE(CountsAsOpen() && !Gestures::AreOn());
        // Listeners belong to the view, which goes after its answer, so they are added again for
        // each case.
        Shown()->Rated.Add(this, [this](auto&, auto& answer) { Note("old Rated", answer); });
        Shown()->Closed.Add(this, [this](auto&, auto& answer) { Note("old Closed", answer); });
        Touch(button);
        EXPECT_EQ(std::exchange(told, {}), expected);
        EXPECT_FALSE(Shown() || CountsAsOpen() || !Gestures::AreOn());
    }
}

TEST_F(RateViewsTest, OfTwoAnswersInOneFrameTheFirstCounts) {
    Open("YesNo");
    // No frame runs between this trigger and the touch on Yes, so both answers fall into one
    // frame.
    Shown<RateAppStandardUIView>()->rejectButton->TriggerTouch();
    Touch("Yes");
    EXPECT_THAT(told, ElementsAre("Succeed YesNo no", "raClose"));
}

TEST_F(RateViewsTest, ARefusedSecondCopyLeavesTheFirstAlone) {
    Open("YesNo");
    EXPECT_FALSE(Open("YesNo"));
    EXPECT_THAT(TakeErrors(), SizeIs(1));
    EXPECT_TRUE(CountsAsOpen() && !Gestures::AreOn());
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(RateViewsTest, TheViewGoesAlsoWhenItsCallerThrows) {
    auto fail = [](auto&) { throw Error("a careless caller"); };
    for (const char* button : {"Yes", "Close"}) {
        // The same function stands for both callbacks: Yes reaches the second, Close the first.
        Open("YesNo", {fail, fail});
        Touch(button);
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("a careless caller")));
        EXPECT_FALSE(Shown() || CountsAsOpen());
    }
}

TEST_F(RateViewsTest, OkAnswersTheStarThatHasTheCheckMark) {
    Open("StarsWithOk");
    // The mark starts at the fifth star, so Ok without a choice answers 5.
    EXPECT_NEAR(XOf("Check"), XOf("Star5"), 0.01f);
    Touch("Ok");
    Open("StarsWithOk");
    Touch("Star2");
    Touch("Star4");
    EXPECT_NEAR(XOf("Check"), XOf("Star4"), 0.01f);
    // Gives a delayed answer time to come; with an Ok button the star must wait for it, else Star2
    // would have answered.
    Run(1);
    Touch("Ok");
    EXPECT_THAT(told, ElementsAre("Succeed StarsWithOk stars=5", "raClose", "Succeed StarsWithOk stars=4", "raClose"));
}

TEST_F(RateViewsTest, WithoutOkTheFirstStarAnswersAfterHalfARealSecond) {
    Open("Stars");
    EXPECT_FALSE(world.FindByPath("Check"));
    Touch("Star2");
    EXPECT_NEAR(XOf("Check"), XOf("Star2"), 0.01f);
    Touch("Star3");
    // The two touches ran 0.05 s each, so 0.4 s have passed since Star2, still short of the half
    // second. Star3 does not replace the waiting choice: the answer is 2.
    Run(0.3f);
    EXPECT_THAT(told, IsEmpty());
    Run(1);
    EXPECT_THAT(told, ElementsAre("Succeed Stars stars=2", "raClose"));
}

TEST_F(RateViewsTest, ClosingTakesBackAStarThatStillWaits) {
    Open("Stars");
    Touch("Star1");
    Touch("Close");
    Run(1);
    EXPECT_THAT(told, ElementsAre("Closed Stars closed", "raClose"));
}

TEST_F(RateViewsTest, AStarWithoutAPlaceForTheMarkIsAnErrorAndNoAnswer) {
    Open("Stars");
    // Removes the place for the fifth star's mark; the second that follows shows that no late
    // answer comes either.
    Shown<RateAppStarsUIView>()->markButtons.pop_back();
    Touch("Star5");
    Run(1);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("star 5")));
    EXPECT_THAT(told, IsEmpty());
}

struct LogicThatListens final : IRateAppLogic {
    std::vector<bool> pauses;

    void Execute(const RateAppEventArgs&, RateAppFinishCallback) override {}
    void ApplicationPaused(bool state) override { pauses.push_back(state); }
};

TEST_F(RateViewsTest, TheOlderMenuTellsTheLogicOfPausesUntilTheNextView) {
    using Locator = RateAppServiceLocator;
    auto& logic = PerWorld<LogicThatListens>();
    Locator::Configure(Locator::ContactUsMenu(), Locator::SharingLinkMenu(), Gate(), Locator::RateAppMenu(), logic, "");

    LegacyRateAppMenu menu;
    auto noting = [this](const char* who) {
        // The older menu hands over a std::any; the cast throws if it holds another type than
        // RateButtonEventArgs.
        return [this, who](const std::any& answer) { Note(who, std::any_cast<RateButtonEventArgs>(answer)); };
    };
    for (const char* button : {"Close", "No"}) {
        // The older Show takes success first and closed second, the reverse of RateAppMenuEvents.
        // "No" arrives as success, since it is an answer too.
        ASSERT_TRUE(menu.Show("Old", noting("success"), noting("closed")));
        Run(0.05f);
        Touch(button);
    }
    EXPECT_THAT(told, ElementsAre("closed Old closed", "raClose", "success Old no", "raClose"));
    // Both older views have gone by now, yet the pauses still reach the logic; opening a newer
    // view below stops that, leaving the record at two entries.
    world.SetPaused(true);
    world.SetPaused(false);
    EXPECT_THAT(logic.pauses, ElementsAre(true, false));

    Open("YesNo");
    world.SetPaused(true);
    EXPECT_THAT(logic.pauses, SizeIs(2));
    EXPECT_THAT(world.FindAll<RateMenuPauseListener>(), SizeIs(1));
}

TEST_F(RateViewsTest, TheDelayedCloseButtonWaitsHalfARealSecond) {
    const Ref view = &Services().Copy(Assets::Get<SceneObject>("rate_views/Lingering"));
    Touch("Close");
    // With the 0.05 s of the touch this makes 0.4 s; the next run brings it to 0.6 s, past the
    // half second.
    Run(0.35f);
    EXPECT_TRUE(view);
    Run(0.2f);
    EXPECT_FALSE(view);
}

TEST_F(RateViewsTest, TheOpenButtonAsksTheGateIfTheServerWantsOne) {
    auto* button = Services().Copy(Assets::Get<SceneObject>("rate_views/Open")).Get<RateAppOpenButton>();
    button->UrlOpened.Add(this, [this](auto&) { told.push_back("opened"); });
    auto& preferences = Services().Resolve<RateAppSettings>().Preferences();
    button->TriggerTouch();
    EndGate(false);
    EXPECT_THAT(TakeHeard(), testing::Contains(HasSubstr("source=RateUs")));
    EXPECT_FALSE(preferences.IsRated());

    button->TriggerTouch();
    EndGate(true);
    EXPECT_TRUE(preferences.IsRated());
    // From here no gate is asked for, so the touch opens the address at once.
    Serve("ztk_rw_pg", "0");
    button->TriggerTouch();
    EXPECT_THAT(opener.Opened(), ElementsAre(EndsWith("&reviewId=0"), EndsWith("&reviewId=0")));
    EXPECT_THAT(told, ElementsAre("opened", "opened"));
}

class RateAppRequesterTest : public RateViewsFixture {
protected:
    RateAppRequesterTest() {
        requester = Services().Make<RateAppRequester>();
        requester->OnRateAppRequested.Add(
            this, [this](auto&, auto& end) { told.push_back(end.IsRateAppMenuRequested ? "opened" : "not opened"); });
    }

    Owned<RateAppRequester> requester;
};

TEST_F(RateAppRequesterTest, EachRequestReportsItsOwnResultAtTheEndOfItsGate) {
    // Must exist before the request, as the gate is expected under the object of this name.
    Transform& container = world.Create("ParentalGateContainer").GetTransform();
    for (bool isPassed : {true, false}) {
        requester->RequestRateApp();
        EXPECT_EQ(View().GetTransform().Parent(), &container);
        EXPECT_THAT(TakeEvents(), IsEmpty());
        EndGate(isPassed);
        // The count of attempts runs on over both gates. The failed one yields "not opened" and no
        // raSuccess.
        EXPECT_THAT(TakeEvents(), ElementsAre(isPassed ? "rateAppButton result=True attempts=1 pg=True"
                                                       : "rateAppButton result=False attempts=2 pg=True"));
    }
    EXPECT_THAT(told, ElementsAre("raSuccess", "opened", "not opened"));
    EXPECT_THAT(opener.Opened(), SizeIs(1));
    // Unlike RateAppOpenButton, the requester leaves this flag unset after opening the address.
    EXPECT_FALSE(Services().Resolve<RateAppSettings>().Preferences().IsRated());
}

TEST_F(RateAppRequesterTest, WhenNoGateComesItReportsAtOnce) {
    Show(); // somebody else's
    requester->RequestRateApp();
    TakeErrors(); // the gate's refusal
    Serve("ztk_rw_pg", "0");
    requester->RequestRateApp();
    // The foreign gate makes the first request fail at once with attempts=1 and pg=True; without a
    // gate the second succeeds and leaves attempts at 1.
    EXPECT_THAT(TakeEvents(), ElementsAre("rateAppButton result=False attempts=1 pg=True",
                                          "rateAppButton result=True attempts=1 pg=False"));
    EXPECT_THAT(opener.Opened(), SizeIs(1));
}

TEST_F(RateAppRequesterTest, OneThatHasGoneOpensNothing) {
    requester->RequestRateApp();
    requester = {};
    EndGate(true);
    EXPECT_THAT(opener.Opened(), IsEmpty());
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
