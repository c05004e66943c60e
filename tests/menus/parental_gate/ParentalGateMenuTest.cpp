/*
 * Tests the parental gate from the request to its end: choosing a challenge and a background,
 * handling answers, closing, and reporting to listeners. Most tests install a manifest, show the
 * gate, act on the Riddle view and then check both what was heard and that nothing is left.
 * Leftovers matter because an open gate switches gestures off, sets a flag in the app's state and
 * blocks further gates, so each way of ending or failing has to undo all of it. A parameterized
 * test walks through the search for another challenge when the wanted one is missing.
 */
#include "corvane/input/Gestures.h"
#include "corvane/input/Input.h"
#include "corvane/scene/Layers.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "menus/parental_gate/GateFixture.h"
#include "menus/parental_gate/LegacyParentalGateService.h"
#include "menus/parental_gate/ParentalGateLogFilter.h"

using namespace Corvane;
using testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;
using testing::StartsWith, testing::WithParamInterface;

namespace Orvel::ToolKit::StandardMenus {
namespace {

class ParentalGateMenuTest : public GateTest {
protected:
    // The plain background is listed first, so another one is shown only because the served
    // settings ask for fullscreen. What the opening itself reported is thrown away.
    void Open(const std::string& background = "Plain") {
        Install(Menu("Sum"), Back("Plain") + "," + Back(background));
        if (background != "Plain") Serve(R"({"SourceType": {"Site": {"Fullscreen": true}}})");
        ASSERT_TRUE(Show());
        TakeHeard();
    }
    // Searches below the view, which also finds the parts of the background, as that hangs under
    // the view.
    SceneObject& Part(const std::string& name) const { return *Ref(FindChild(View().Owner(), name)); }
    void Touch(const std::string& name) const { Part(name).Get<ButtonWidget>()->TriggerTouch(); }
    // Hides the fixture's Frame and takes a short step of 0.01 seconds, so button animations are
    // still under way afterwards.
    void Frame() const { world.Frame(0.01f); }
    void Feed(DeviceEvent::Kind kind) const {
        Input::Feed({kind, 0, {}, "Escape"});
        Frame();
    }
    /// Whether nothing of any gate is left after this frame.
    bool IsAllGone() const {
        Frame();
        return camera.GetTransform().Children().empty() && !App::AppState::instance().IsShowParentalGate() &&
               Gestures::AreOn();
    }
};

TEST_F(ParentalGateMenuTest, ARightAnswerIsReportedBeforeTheCallerHearsOfIt) {
    Install(Menu("Sum", "Blue") + "," + Menu("Age"));
    ASSERT_TRUE(Show(ParentalGateConfig(ParentalGateSource::Purchase)));
    EXPECT_THAT(TakeHeard(), ElementsAre("ztk_sk_openParentalGate source=Purchase type=Age menu=", "shown"));
    EXPECT_FALSE(Gestures::AreOn());

    // A wrong answer below the limit is reported to nobody. The buttons go off, the challenge
    // starts again and the buttons come back on.
    View().Answer(false, 3);
    EXPECT_EQ(View().steps, "off again on ");
    EXPECT_THAT(TakeHeard(), IsEmpty());
    View().Answer(true, 34);
    EXPECT_THAT(TakeHeard(),
                ElementsAre("success", "ztk_sk_closeParentalGate attempts=2 action=Success age=34", "Succeed"));
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, TheLastWrongAnswerEndsIt) {
    Open();
    // The limit arrives while the gate is open and still applies, so it is read when an answer is
    // judged. The first two answers restart the challenge and the third rejects it.
    Serve(R"({"MaxCount": 3})");
    for (int i = 0; i < 3; ++i) View().Answer(false, 7);
    EXPECT_THAT(TakeHeard(), ElementsAre("reject", "ztk_sk_closeParentalGate attempts=3 action=Auto", "Closed Auto"));
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, OnlyTheFirstEndingCounts) {
    Open();
    Touch("Lock");
    // Closing takes effect at once, so the right answer and the two calls after it come too late
    // and must add nothing. No answer was judged, hence attempts=0.
    Touch("Close");
    View().Answer(true);
    View().Succeed({});
    View().Reject();
    EXPECT_THAT(TakeHeard(),
                ElementsAre("close", "ztk_sk_closeParentalGate attempts=0 action=Manual", "Closed Manual"));
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, EscapeMovesTheCloseButtonAndNobodyElseHearsIt) {
    Open();
    Feed(DeviceEvent::Kind::KeyDown);
    // Losing the focus ends the key press without a release, and a release is what the gate waits
    // for. A whole second must pass without anything closing.
    Feed(DeviceEvent::Kind::FocusLost);
    Run(1);
    EXPECT_THAT(TakeHeard(), IsEmpty()) << "nobody has let go of it";

    Feed(DeviceEvent::Kind::KeyDown);
    Feed(DeviceEvent::Kind::KeyUp);
    // The gate uses up the release, so other code that asks for the key or for "Cancel" in this
    // frame does not react to it as well.
    EXPECT_FALSE(Input::Key("Escape").wentUp || Input::NamedButton("Cancel").wentUp);
    // The close button is in the middle of its touch animation, and the gate closes only when that
    // is through, within the second that follows.
    EXPECT_NE(Part("Close").GetTransform().LocalScale(), Vector3::One);
    Run(1);
    EXPECT_THAT(TakeHeard(), testing::Contains("Closed Manual"));
}

TEST_F(ParentalGateMenuTest, OneGateAtATimeWhoeverAsks) {
    Install();
    auto& older = Services().Resolve<IParentalGate>();
    EXPECT_NE(&older, &Gate());
    // Starts as true, so finding false later proves both that the callback ran and that its
    // request was refused.
    bool isShownFromInside = true;
    ASSERT_TRUE(older.Show({.Succeeded = [&](auto&) { isShownFromInside = Show(); }}));
    EXPECT_EQ(View().Owner().layer, Layers::Find("ParentalGate"));
    TakeHeard();

    // A refused request leaves no trace in the reports, not even "not shown", through either
    // interface.
    EXPECT_FALSE(Show());
    EXPECT_FALSE(older.Show(ParentalGateShowArgs()));
    EXPECT_THAT(TakeHeard(), IsEmpty());
    View().Answer(true);
    EXPECT_FALSE(isShownFromInside);
    // The old gate still blocks inside its own callback; one frame later the way is free.
    Frame();
    EXPECT_TRUE(Gate().Show(ParentalGateConfig(), {}));
    View().Answer(true);
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, ACallerThatFailsLeavesNoGateBehind) {
    Install();
    // The exception of a callback is logged and goes no further, so clearing the gate away does
    // not depend on the caller's code.
    Gate().Show(ParentalGateConfig(), {.Succeed = [](auto&) { throw Error("no browser"); }});
    View().Answer(true);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no browser")));
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, AGateThatGoesWithItsParentTellsNobodyAndFreesTheWay) {
    Install();
    SceneObject& parent = world.Create("parent");
    ASSERT_TRUE(Show(ParentalGateConfig("Site", {}, "", &parent.GetTransform())));
    TakeHeard();
    // Nobody decided anything here, so no ending may be reported, yet the flag and the gestures
    // must be restored for the next gate.
    world.Destroy(&parent);
    EXPECT_TRUE(IsAllGone());
    EXPECT_THAT(TakeHeard(), IsEmpty());
    EXPECT_TRUE(Show());
}

TEST_F(ParentalGateMenuTest, AFullScreenTakesTheTitleAndBringsItsOwnCloseButton) {
    Open("Fullscreen");
    Frame();
    EXPECT_FALSE(FindChild(View().Owner(), "Frame") || FindChild(View().Owner(), "Close"));
    // The title is moved to the middle of the screen, 1280 / 2 = 640, and 50 below its top: 720 -
    // 50 = 670, and 960 - 50 = 910 after the change of height.
    EXPECT_EQ(Part("Title").GetTransform().Position(), Vector3(640, 670, 0));
    Screen::height = 960;
    Frame();
    EXPECT_EQ(Part("Title").GetTransform().Position(), Vector3(640, 910, 0));
    Touch("Cross");
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, OneOfMeshesFillsTheCamerasPicture) {
    Install(Menu("Sum", "", "MeshRiddle"), Back("MeshFullscreen"), "", true);
    Serve(R"({"SourceType": {"Site": {"Fullscreen": true}}})");
    ASSERT_TRUE(Show());
    // A wide and a narrow picture, so neither side alone can decide the size. The comparison is in
    // x and y only, since the depth does not matter.
    for (int width : {1280, 500}) {
        Screen::width = width;
        Frame();
        const Bounds back = Part("Lock").Get<Renderer>()->WorldBounds();
        EXPECT_LT(Distance(Vector2(back.extents), Vector2(camera.View().extents)), 0.001f) << width;
    }
    Touch("Cross");
    EXPECT_TRUE(IsAllGone());
}

/// The manifest's challenges, what the server wants, what is shown, and how many searches fail on the way.
struct Search {
    std::vector<std::array<const char*, 3>> menus;
    const char *wanted, *design, *shown;
    std::size_t errors;

    friend void PrintTo(const Search& search, std::ostream* to) { *to << search.wanted << " " << search.shown; }
};
// Runs on the same fixture, so each row starts with a fresh world and its own manifest.
class ParentalGateSearchTest : public ParentalGateMenuTest, public WithParamInterface<Search> {};
TEST_P(ParentalGateSearchTest, AnotherChallengeTakesOver) {
    std::string menus;
    for (auto [logic, design, prefab] : GetParam().menus)
        menus += (menus.empty() ? "" : ",") + Menu(logic, design, prefab);
    Install(menus);
    // The doubled braces stand for single ones in the text. The type goes in without quotes and is
    // read as a number, and the design is set for Numbers alone.
    Serve(Format(R"({{"SourceType": {{"Site": {{"Type": {0}}}}}, "MenuType": {{"Numbers": "{1}"}}}})",
                 GetParam().wanted, GetParam().design));
    ASSERT_TRUE(Show());
    // The first thing heard is the opening event, which ends in the type and the design, so
    // "menu=" at the end means that an entry without a design was taken.
    EXPECT_THAT(TakeHeard().front(), EndsWith(GetParam().shown));
    EXPECT_THAT(TakeErrors(), SizeIs(GetParam().errors));
}
const std::array sum{"Sum", "", "Riddle"}, blue{"Numbers", "BLUE", "Riddle"};
// The wanted type is tried with the wanted design, ignoring case, then without a design, then with
// whatever design it has, and each miss costs an error. With Numbers and "red" wanted and only
// blue there, that makes two. Then Sum is tried, and last any entry at all, as in the row for "4"
// with its four errors. An entry without a usable template is a miss like the others.
const Search searches[] = {{{sum, {"Numbers", "", "Riddle"}, blue}, "2", "Blue", "type=Numbers menu=blue", 0},
                           {{sum, blue, {"Numbers", "", "Riddle"}}, "2", "red", "type=Numbers menu=", 1},
                           {{sum, blue}, "2", "red", "type=Numbers menu=blue", 2},
                           {{blue, sum}, "3", "", "type=Sum menu=", 2},
                           {{blue, sum}, "99", "", "type=Sum menu=", 2},
                           {{blue, {"Sum", "red", "Riddle"}}, "1", "", "type=Sum menu=red", 1},
                           {{blue}, "4", "", "type=Numbers menu=blue", 4},
                           {{{"Numbers", "", "Nowhere"}, {"Numbers", "", "Plain"}, sum}, "2", "", "type=Sum menu=", 4}};
INSTANTIATE_TEST_SUITE_P(, ParentalGateSearchTest, testing::ValuesIn(searches));

TEST_F(ParentalGateMenuTest, WithoutAChallengeNobodyPasses) {
    // Neither entry can be used: one has no template, and the other's template has no challenge on
    // it. Each is named in an error before the search gives up.
    Install(Menu("Sum", "a", "Nowhere") + "," + Menu("Sum", "b", "Plain"));
    EXPECT_FALSE(Show());
    // The failure is told as "not shown" and no opening event is sent.
    EXPECT_THAT(TakeHeard(), ElementsAre("not shown"));
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("ParentalGate MenuEntry 'a' has no prefab"),
                                          EndsWith("ParentalGate MenuEntry 'b' has no ParentalGateUIView component"),
                                          EndsWith("No valid ParentalGate menus were defined!")));
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, WithoutABackgroundNobodyPasses) {
    // A good challenge alone is not enough: with no background the request is refused and the view
    // must not stay.
    Install(Menu("Sum"), "");
    EXPECT_FALSE(Show());
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("No valid ParentalGate backgrounds were defined!")));
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, AnyBackgroundIsBetterThanNoneAndGoesWithTheView) {
    // The background does not count as fullscreen, but it is used all the same after an error, and
    // the view's own close button works.
    Install(Menu("Sum"), Back("Button"));
    Serve(R"({"SourceType": {"Site": {"Fullscreen": true}}})");
    ASSERT_TRUE(Show());
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("A fullscreen ParentalGate background was not found")));
    Touch("Close");
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, ABackgroundThatCannotBeMadeTakesTheViewWithIt) {
    Install(Menu("Sum"), Back("Needy"));
    // The error reaches the caller, and by then the view made for this gate must have been taken
    // down too.
    EXPECT_THROW(Show(), Error);
    EXPECT_TRUE(IsAllGone());
}

TEST_F(ParentalGateMenuTest, AChallengeThatCannotBeginKeepsNoLaterGateOut) {
    Install(Menu("Sum", "", "Broken") + "," + Menu("Age"));
    // The challenge throws while it starts, before anything has been reported. The second request
    // asks for another source, whose challenge is Age, and shows that the failed gate no longer
    // blocks.
    EXPECT_THROW(Show(), Error);
    EXPECT_TRUE(IsAllGone());
    EXPECT_THAT(TakeHeard(), IsEmpty());
    EXPECT_TRUE(Show(ParentalGateConfig(ParentalGateSource::Purchase)));
}

TEST_F(ParentalGateMenuTest, TheCallersWishesGoBeforeThoseOfTheManifest) {
    // The further members end in a comma because the list of menus follows them in the same
    // object.
    Install(Menu("Sum"), Back("Plain"), R"("Layer": "ParentalGate", "SortingOrder": 10, )");
    // Reads the view's order and the background's together, since the two canvases have to agree.
    auto orders = [&] {
        return std::pair(View().viewCanvas->sortingOrder, Part("Behind").Get<Canvas>()->sortingOrder);
    };
    ASSERT_TRUE(Show());
    EXPECT_EQ(orders(), std::pair(10, 10));
    EXPECT_EQ(Part("Lock").layer, Layers::Find("ParentalGate"));
    EXPECT_FALSE(View().viewCanvas->ShownBy());
    View().Close();
    Frame();

    auto& other = Make<Camera>();
    ParentalGateConfig config("Site", &other, "Nowhere");
    // An order of 0 is a wish like any other and must beat the manifest's 10.
    config.SortingOrder = 0;
    ASSERT_TRUE(Show(config));
    EXPECT_EQ(orders(), std::pair(0, 0));
    EXPECT_EQ(Part("Behind").Get<Canvas>()->ShownBy(), &other);
    // The caller's unknown layer leads to the Default layer and not back to the manifest's
    // "ParentalGate".
    EXPECT_EQ(Part("Lock").layer, 0);
    EXPECT_THAT(TakeErrors(), testing::Contains(EndsWith(
                                  "Layer 'Nowhere' not found; parental gate UI will be created on the Default layer")));
}

// A host that makes an object with a camera on it and offers that object both as the camera and as
// the parent of gates.
struct Host final : IParentalGateContainer {
    Ref<Camera> camera = &world->Create("Host").Add<Camera>();
    Ref<Camera> CameraInstance() const override { return camera; }
    Ref<SceneObject> Container() const override { return &camera->Owner(); }
};

TEST_F(ParentalGateMenuTest, AHostHasAllGatesButThoseOfTheOlderRequest) {
    Install().BindParentalWithContainer<Host>();
    auto& hosted = Services().Resolve<IParentalGate>();
    // Names a camera and a parent on purpose: the host's must win over both, while the sorting
    // order, which a host does not supply, is kept.
    ParentalGateConfig config("Site", &camera, "", &camera.GetTransform());
    config.SortingOrder = 7;
    ASSERT_TRUE(hosted.Show(config, Noting()));
    EXPECT_EQ(View().GetTransform().Parent()->Owner().name, "Host");
    EXPECT_EQ(View().viewCanvas->ShownBy()->Owner().name, "Host");
    EXPECT_EQ(View().viewCanvas->sortingOrder, 7);
    View().Answer(true);
    EXPECT_EQ(TakeHeard().back(), "Succeed");
    Frame();

    // A request in the older form goes past the host and hangs under the main camera.
    ASSERT_TRUE(hosted.Show(ParentalGateShowArgs()));
    EXPECT_EQ(View().GetTransform().Parent(), &camera.GetTransform());
    EXPECT_EQ(View().viewCanvas->sortingOrder, 3) << "nobody has named an order";
}

TEST_F(ParentalGateMenuTest, TheOldestWaysAreRefusedAndTheLoadersLinesCanBeLeftOut) {
    const auto refuses = testing::ThrowsMessage<NotSupported>(StartsWith("Method is no longer supported."));
    EXPECT_THAT([] { LegacyParentalGateService().CreateUIView({}, Vector3()); }, refuses);
    EXPECT_THAT([] { ParentalGate().Show("", {}, {}); }, refuses);
    // There is no service behind the old accessor, so callers get an empty result here and not an
    // exception.
    EXPECT_FALSE(ParentalGate::GateService());

    // The filter goes by the exact tag, upper and lower case included, and drops even errors that
    // carry it.
    EXPECT_FALSE(ParentalGateLogFilter().Accepts(LogLevel::Error, {}, "ParentalGateLog", nullptr));
    EXPECT_TRUE(ParentalGateLogFilter().Accepts(LogLevel::Error, {}, "parentalgatelog", nullptr));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
