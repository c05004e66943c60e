/*
 * Plays rating runs from the answer through the parental gate to the store, the share menu or the
 * contact menu, and checks that each ends as expected. Do turns a line of words into answers and
 * touches, with some frames after each. Most expectations run against both logics, chosen by the
 * argument of Launch; the tests after those cover what just one of them does. Launch has to come
 * before Do, which needs the bound services.
 */
#include "corvane/scene/Layers.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/rate_app/RatingFixture.h"
#include "menus/side_menus/ContactUsMenu.h"
#include "menus/side_menus/ShareMenu.h"
#include "menus/side_menus/ShareMenuLockScreen.h"

#include <sstream>

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::StandardMenus {
namespace {

using Prefs::LocalPrefs;

class RateAppLogicTest : public RatingTest {
protected:
    static IRateAppLogic& Logic() { return Services().Resolve<IRateAppLogic>(); }
    template<class T> Corvane::Ref<T> Open() const { return world.Find<T>(); }

    /// What a parent does, word by word. A word for something that isn't open throws.
    void Do(const std::string& words) {
        std::istringstream stream(words);
        // The frames run after each word, the last included, so that one menu can go and the next
        // appear. A test that must look before those frames calls the view itself.
        for (std::string word; stream >> word; Run(0.1f)) {
            auto touch = [](Corvane::Ref<ButtonWidget> button) { button->Touched(*button); };
            if (word == "yes" || word == "no")
                Force(), Say({.Rated = word == "yes"});
            else if (word == "pass")
                View().Answer(true);
            else if (word == "fail")
                View().Reject();
            else if (word == "share")
                touch(Open<ShareMenuStandardUIView>()->shareButton);
            else if (word == "noShare")
                touch(Open<ShareMenuStandardUIView>()->closeButton);
            else if (word == "contact")
                touch(Open<ContactUsStandardUIView>()->contactUsButton);
            else if (word == "noContact")
                touch(Open<ContactUsStandardUIView>()->closeButton);
            else if (word == "back")
                touch(Open<ShareMenuLockScreen>()->Owner().Get<ButtonWidget>());
            else if (word == "otherGate")
                Show();
            else
                FAIL() << word;
        }
    }
    std::string Opened() const {
        std::string kinds;
        // An address in mail form without a recipient is the share sheet; whatever is neither that
        // nor a store page counts as mail. Each kind ends with a space, which is why the tables
        // have one too.
        for (const std::string& address : opener.Opened())
            kinds += address.starts_with(StorePage) ? "store " : address.starts_with("mailto:?") ? "sheet " : "mail ";
        return kinds;
    }
    static constexpr char touchArea[] = R"({"type": "ButtonWidget"})", lock[] = R"({"type": "ShareMenuLockScreen"})";
    // Passing just one of the two components makes a lock screen that can't do its work, which
    // some tests need. The prefab is written to the path from which the menu loads it.
    void UseIPhone(const std::string& lockScreen = std::string(touchArea) + "," + lock) {
        ThisDevice().platform = Platform::IPhone;
        WriteData(ShareMenuLockScreen::ShareLockScreenPrefabPath + std::string(".json"),
                  R"({"name": "Lock", "components": [)" + lockScreen + "]}");
    }
};

// Both logics.

struct Way {
    // The server's record, the words for Do, the expected reports, the kinds of opened addresses,
    // the action of the end, and the ending of the one logged error, left out where none is
    // expected.
    std::string record, doing, reports, opened, outcome, error{};
};
void PrintTo(const Way& way, std::ostream* out) { *out << way.doing << " " << way.record; }

// With these off, a yes goes to the store without gate or share menu. A no skips the contact menu,
// but the gate still stands before the mail, as the rows "no pass" and "no fail" show.
const std::string allOff = R"({"Settings": {"Parental": false, "SharingMenuLink": false, "ContactUs": false}})";
// No menu has these designs, so showing one fails and the run ends as "badly", even if the store
// was opened before.
const std::string noDesigns = R"({"MenuType": {"SharingMenuLink": "fox", "ContactUs": ""}})";
// In the first row the yes leads to the gate, its pass opens the store, the touch on share leads
// to a second gate, and that pass opens the sheet; the outcome stays "openStore". In the rows with
// otherGate a strange gate is already open, so the run's own can't be shown. The reported event
// сontactUs starts with a Cyrillic letter, unlike the outcome contactUs, and has to match letter
// for letter.
const Way ways[] = {
    {"{}", "yes pass share pass", "well request openStore sharingLink:touch sharingLink:openMenu", "store sheet ",
     "openStore"},
    {"{}", "yes pass share fail", "well request openStore sharingLink:touch", "store ", "openStore"},
    {"{}", "yes pass noShare", "well request openStore sharingLink:close", "store ", "openStore"},
    {"{}", "yes fail", "well", "", "close"},
    {"{}", "no contact pass", "badly сontactUs:touch", "mail ", "contactUs"},
    {"{}", "no contact fail", "badly сontactUs:touch", "", "close"},
    {"{}", "no noContact", "badly сontactUs:close", "", "close"},
    {allOff, "yes", "well openStore", "store ", "openStore"},
    {allOff, "no pass", "badly", "mail ", "contactUs"},
    {allOff, "no fail", "badly", "", "close"},
    {noDesigns, "yes pass", "well request openStore", "store ", "badly", "Couldn't show ShareMenu with design fox"},
    {noDesigns, "no", "badly", "", "badly", "Couldn't show ContactUsMenu with design "},
    {"{}", "otherGate yes pass", "well", "", "badly", "Couldn't show ParentalGate"},
    {"{}", "no otherGate contact pass", "badly сontactUs:touch", "", "badly", "Couldn't show ParentalGate"},
    {"{}", "yes pass otherGate share pass", "well request openStore sharingLink:touch", "store ", "badly",
     "Couldn't show ParentalGate"},
};

class RatingWayTest : public RateAppLogicTest, public WithParamInterface<std::tuple<bool, Way>> {};
TEST_P(RatingWayTest, ARunEndsOnceAndTheNextOneGoesTheSameWay) {
    const auto& [withWorkflow, way] = GetParam();
    Launch(withWorkflow);
    ServeRecord(way.record);
    // The opener keeps its addresses, so the second round expects those of the first before its
    // own. Going round twice also proves that the first run left nothing behind that changes the
    // next.
    for (const std::string& openedBefore : {std::string(), way.opened}) {
        Do(way.doing);
        EXPECT_THAT(std::exchange(ends, {}), ElementsAre(way.outcome));
        EXPECT_EQ(TakeReports(), way.reports);
        EXPECT_EQ(Opened(), openedBefore + way.opened);
        EXPECT_EQ(Counters().IsRated(), way.opened.starts_with("store"));
        if (!way.error.empty()) EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith(way.error)));
        // After the end no menu, no gate and no stored wish to share may remain.
        EXPECT_FALSE(Open<MenuView>() || Open<Riddle>() || LocalPrefs().HasKey("ztk/rw/ReadyToShare"));
    }
}
INSTANTIATE_TEST_SUITE_P(, RatingWayTest, Combine(Bool(), ValuesIn(ways)));

class EitherLogicTest : public RateAppLogicTest, public WithParamInterface<bool> {
protected:
    EitherLogicTest() { Launch(GetParam()); }
};
INSTANTIATE_TEST_SUITE_P(, EitherLogicTest, Bool());

TEST_P(EitherLogicTest, OnlyFewStarsOrANoLeadToSupport) {
    // Up to three stars or a no, each given alone, lead to support, and four stars or an empty
    // answer to the gate. Three stars together with a no are reported as "well", and Closed
    // outweighs even five stars.
    const std::pair<RateAppEventArgs, std::string> answers[] = {{{.Stars = -1}, "badly"},
                                                                {{.Stars = 3}, "badly"},
                                                                {{.Stars = 4}, "well"},
                                                                {{.Stars = 3, .Rated = false}, "well"},
                                                                {{.Rated = false, .Closed = false}, "badly"},
                                                                {{}, "well"},
                                                                {{.Stars = 5, .Closed = true}, "close"}};
    for (const auto& [answer, report] : answers) {
        Force();
        Say(answer);
        EXPECT_EQ(TakeReports(), report);
        // Each answer leaves another menu open, so each needs its own word to bring the run to
        // "close".
        Do(report == "well" ? "fail" : report == "badly" ? "noContact" : "");
        TakeReports();
        EXPECT_THAT(std::exchange(ends, {}), ElementsAre("close"));
    }
}

TEST_P(EitherLogicTest, AnIPhoneWaitsForATouchUntilItsFormsAreUsedUp) {
    UseIPhone();
    // Two of the three forms are used up, so the first run gets the last one and waits for a touch
    // on the lock screen. The second run opens the store and needs no "back". Just the workflow
    // reports openNative here.
    LocalPrefs().SetInt("ztk/rw/RateAppShowsCount", 2);
    Do("yes pass");
    EXPECT_FALSE(Open<ShareMenuStandardUIView>());
    EXPECT_EQ(TakeReports(), GetParam() ? "well request openNative" : "well request");
    Do("back noShare yes pass noShare");
    EXPECT_THAT(ends, ElementsAre("openStore", "openStore"));
    EXPECT_EQ(TakeReports(), "sharingLink:close well request openStore sharingLink:close");
}

TEST_P(EitherLogicTest, WithoutALockScreenAnIPhoneGoesOnAtOnce) {
    UseIPhone(touchArea);
    Do("yes pass noShare");
    EXPECT_THAT(ends, ElementsAre("openStore"));
}

TEST_P(EitherLogicTest, NobodyWaitsForALockScreenThatCantBeTouched) {
    // The lock screen has no button, so a wait for its touch could not end.
    UseIPhone(lock);
    Do("yes pass noShare");
    EXPECT_THAT(ends, ElementsAre("openStore"));
}

TEST_P(EitherLogicTest, ARunEndsAlsoWhenThereIsNoPlaceForTheLockScreen) {
    UseIPhone();
    Do("yes");
    // The tag goes after the gate has appeared, so that the lock screen and then the share menu
    // fail, each with its own error, yet the run ends once.
    camera.Owner().tag = "";
    Do("pass");
    EXPECT_THAT(ends, ElementsAre("badly"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("camera"), HasSubstr("Couldn't show ShareMenu")));
}

TEST_P(EitherLogicTest, ARunGoesOnWhileTheGamesTimeStandsStill) {
    // A wait between two steps that used scaled time would not finish here.
    Time().scale = 0;
    Do("yes pass share pass");
    EXPECT_THAT(ends, ElementsAre("openStore"));
}

TEST_P(EitherLogicTest, WhoHearsOfTheEndOfAChainMayBeginTheNextRun) {
    for (const char* doing : {"noContact", "contact fail", "contact pass"}) {
        // This callback notes nothing itself, so ends stays empty until the run that it starts
        // from within the old one's end is over.
        Engine().Show({{}, true}, {[this](auto&) { Force(); }});
        Say({.Rated = false});
        Do(doing);
        EXPECT_THAT(ends, IsEmpty()) << doing;
        Say({.Rated = true});
        Do("pass noShare");
        EXPECT_THAT(std::exchange(ends, {}), ElementsAre("openStore")) << doing;
    }
}

TEST_P(EitherLogicTest, AfterAViewHasGoneWithItsSceneTheNextAnswerBeginsANewRun) {
    // Without this tag the menus have to use the camera of the level, which goes away with its
    // scene.
    camera.Owner().tag = "";
    Scene* level = nullptr;
    auto changeScene = [&] {
        // On the first call there is no level to close yet.
        if (level) world.CloseScene(*level);
        level = &world.OpenScene("Level", "");
        Make<Camera>().Owner().tag = "MainCamera";
        Run(0.1f);
    };
    changeScene();
    for (const char* doing : {"yes", "yes pass", "yes pass share", "no", "no contact"}) {
        Do(doing);
        changeScene();
        // The single "close" belongs to this new run; the one that lost its view with the scene
        // reports no end.
        Do("no noContact");
        EXPECT_THAT(std::exchange(ends, {}), ElementsAre("close")) << doing;
    }
}

// Where they differ.

TEST_F(RateAppLogicTest, TheStandardGateAndContactMenuArePlacedLikeTheRateMenu) {
    Launch();
    Camera& own = Make<Camera>();
    Layers::names[5] = "Parents";
    auto expectOwnPlace = [&](const auto& view) {
        // The 7 is the sorting order that the fixture's manifest gives to the rate menu. The share
        // menu further down keeps its own 0.
        EXPECT_EQ(view.viewCanvas->sortingOrder, 7);
        EXPECT_EQ(view.viewCanvas->worldCamera, &own);
        EXPECT_EQ(view.Owner().layer, 5);
    };
    Force({.Layer = "Parents", .Camera = &own});
    Say({.Rated = false});
    expectOwnPlace(*Open<ContactUsStandardUIView>());
    Do("contact");
    expectOwnPlace(View());
    EXPECT_EQ(View().CloseEventArgs.Source, "RateUs");
    Do("fail yes pass");
    EXPECT_EQ(Open<ShareMenuStandardUIView>()->viewCanvas->sortingOrder, 0);
    // The names outlive the test, so the one set above is taken back for the tests that follow.
    Layers::names[5].clear();
}

TEST_F(RateAppLogicTest, SupportAndSharingReportBeforeTheRunEnds) {
    Launch();
    std::string reportedAtEnd;
    for (const auto& [isRated, doing, reports] : {std::tuple(false, "noContact", "badly сontactUs:close"),
                                                  {true, "pass noShare", "well request openStore sharingLink:close"}}) {
        // Taking the reports inside the callback shows what had been sent by then; reports sent
        // after the end would be missing.
        Engine().Show({{}, true}, {[&](auto&) { reportedAtEnd = TakeReports(); }});
        Say({.Rated = isRated});
        Do(doing);
        EXPECT_EQ(reportedAtEnd, reports);
    }
}

TEST_F(RateAppLogicTest, TheStandardShareMenuWaitsUntilTheGateHasGone) {
    Launch();
    Do("yes");
    // Answered directly, because Do would run frames and the share menu would already be open.
    // Until then the stored key marks that sharing is due.
    View().Answer(true);
    EXPECT_FALSE(Open<ShareMenuStandardUIView>());
    EXPECT_TRUE(LocalPrefs().HasKey("ztk/rw/ReadyToShare"));
    Run(0.1f);
    EXPECT_TRUE(Open<ShareMenuStandardUIView>());
}

TEST_F(RateAppLogicTest, AStandardStepThatWaitsIgnoresAnswersAndPauses) {
    Launch();
    Logic().ApplicationPaused(false);
    for (const char* doing : {"yes", "pass", "share"}) {
        Do(doing);
        TakeReports();
        // A further answer comes while the step waits for its own menu. It must neither be
        // reported nor move the chain, and neither must a resume without a pause before it.
        Do("no");
        Logic().ApplicationPaused(false);
        Run(0.1f);
        EXPECT_EQ(TakeReports(), "") << doing;
    }
    Do("fail");
    Logic().ApplicationPaused(false);
    EXPECT_EQ(TakeReports(), "");
    EXPECT_THAT(ends, ElementsAre("openStore"));
}

TEST_F(RateAppLogicTest, ComingBackFromTheBackgroundEndsTheStandardWaitAndATouchAfterThatIsForgotten) {
    Launch();
    UseIPhone();
    Do("yes pass");
    // Going to the background isn't enough; the wait ends with the return.
    Logic().ApplicationPaused(true);
    Run(0.1f);
    EXPECT_FALSE(Open<ShareMenuStandardUIView>());
    Logic().ApplicationPaused(false);
    Run(0.1f);
    // The lock screen is still there after the run and gets its touch too late. The next run must
    // wait all the same, so that touch may not be remembered.
    Do("noShare back yes pass");
    EXPECT_FALSE(Open<ShareMenuStandardUIView>());

    Logic().State = nullptr; // dropping the step stops its wait
    Do("back");
    EXPECT_FALSE(Open<ShareMenuStandardUIView>());
    EXPECT_TRUE(LocalPrefs().HasKey("ztk/rw/ReadyToShare"));
}

TEST_F(RateAppLogicTest, RunsOfTheWorkflowKnowNothingOfEachOther) {
    Launch(true);
    // The first run stops at the contact menu and the second at the gate. Failing that gate ends
    // the second, which has no callback, and the first goes on to its mail with its own callback.
    Logic().Execute({.Stars = 1}, [this](auto& end) { ends.push_back("first " + *end.Action()); });
    Logic().Execute({.Stars = 5}, {});
    EXPECT_EQ(View().CloseEventArgs.Source, "Default");
    Do("fail");
    EXPECT_THAT(ends, IsEmpty());
    Do("contact pass");
    EXPECT_THAT(ends, ElementsAre("first contactUs"));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
