/*
 * Plays the game by touches from its launch to the web page, mail or store that leaves it, and
 * checks what the parental gate lets through. A test may first write the server's values, then
 * goes through LaunchIntoSettings and OpenGate, and ends the gate with Pass or by dismissing it.
 * The outcome is read from the opener's list, the gate events in the diary and the preferences.
 * OpenSettings fills popup, which the later helpers use, so settings must be open before them.
 */
#include "corvane/physics/Collider2D.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/Opener.h"
#include "corvane/system/Preferences.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "framework/ui/layout/LinkedTextButton.h"
#include "game/GameFixture.h"
#include "game/StartGame.h"
#include "game/settings/SettingsPopupView.h"
#include "menus/parental_gate/ParentalGateUIView.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/RateAppSettings.h"
#include "services/app_state/AppState.h"
#include "services/cloud/DiaryLines.h"

#include <numbers>

using namespace Corvane;
using testing::Contains, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;
using testing::StartsWith, testing::WithParamInterface;
using namespace Orvel::ToolKit::StandardMenus;

namespace Orvel::Yumbalo {
namespace {

// A place at the left edge, outside the dialog, where a tap dismisses the gate. Like all places
// here it is given in shares of the screen, with y counted from the bottom.
constexpr Vector2 beside{0.08f, 0.4f};

/// The whole game under real fingers, from its launch to what leaves it.
class WayOutTest : public GameTest {
protected:
    WayOutTest() {
        // Server values and diary both live in the test's folder, where Serve writes and
        // TakeGateEvents reads.
        ThisDevice().dataFolder = ThisDevice().sharedDataFolder = folder;
        Time().utcNow = DateTime::From({2030, 6, 1}).ticks;
        Preferences::Set("TutorialPassed", 1);
        world.container->Bind<Opener>().FromInstance(opener);
    }
    // The world must end here: opener and popup are members of this class and are destroyed before
    // the base class's destructor runs, while the container is still bound to opener.
    ~WayOutTest() override { EndWorld(); }

    // Takes the inside of the JSON object, without its braces. The tests call it before the
    // launch, so the game starts with these values.
    void Serve(const std::string& values) {
        create_directories(folder / "cloud");
        WriteFileAtomically(folder / "cloud/server.json", R"({"values": {)" + values + "}}");
    }
    // Sets the challenge for the source Site alone: "Sum" gives {"SourceType": {"Site": {"Type":
    // "Sum", "Fullscreen": false}}}. Other sources, such as RateUs, are not named in it.
    void ServeGate(const std::string& type, bool isFullscreen = false) {
        Serve(R"("ztk_sk_parentalGate": {"SourceType": {"Site": {"Type": ")" + type + R"(", "Fullscreen": )" +
              (isFullscreen ? "true" : "false") + "}}}");
    }
    void LaunchIntoSettings() {
        const Task<> launch = StartGame();
        // Both are needed: the launch has to be finished, and the Play object has to be there
        // before the screen is tapped.
        RunUntil([&] { return launch.Status() == TaskStatus::Done && world.FindByPath("Play"); });
        Run(0.5f, 0.1f);
        Tap({0.5f, 0.5f});
        OpenSettings();
    }
    // Looks the popup up anew each time, because a test that closed settings and opens them again
    // would otherwise keep an empty Ref.
    void OpenSettings() {
        Run(2, 0.1f);
        Tap(PlaceOf(world.FindByPath("Pause")->GetTransform()));
        Run(1, 0.1f);
        popup = world.Find<SettingsPopupView>();
    }
    void OpenGate() {
        Tap(PlaceOf(*popup->website));
        AwaitGate();
    }
    // The gate exists before it has its full size. PlaceOf measures its keys right after this, so
    // a place taken earlier could be off.
    void AwaitGate() {
        RunUntil([&] { return Gate(); });
        Run(0.4f, 0.1f); // it pops in
    }
    void TapInSettings(const std::string& button) {
        Tap(PlaceOf(Ref(ToolKit::FindChild(popup->Owner(), button))->GetTransform()));
        Run(1, 0.1f);
    }
    bool IsRated() const { return world.container->Resolve<IRateAppEngine>().Settings().Preferences().IsRated(); }

    ParentalGateUIView* Gate() const { return world.Find<ParentalGateUIView>(); }
    static Vector2 InViewport(Vector2 pixel) {
        return {pixel.x / float(Screen::width), pixel.y / float(Screen::height)};
    }
    // A canvas shown by a camera has world positions that must be projected to pixels; without a
    // camera the position is in pixels already. Both then become shares of the screen.
    static Vector2 PlaceOf(const Component& shown) {
        const Camera* camera = Canvas::Of(shown)->ShownBy();
        const Vector3 place = shown.GetTransform().Position();
        return InViewport(camera ? camera->WorldToScreenPoint(place) : place);
    }
    SceneObject& Part(const std::string& name) const { return *Ref(ToolKit::FindChild(Ref(Gate())->Owner(), name)); }
    Vector2 PlaceOf(const std::string& name) const { return PlaceOf(Part(name).GetTransform()); }
    const std::string& TextOf(const std::string& name) const {
        return Part(name).GetInChildren<Label>(Search::InactiveToo)->Text();
    }
    // Hands over a single event without letting time pass, so several calls can fall into one
    // frame. Input counts y from the top, so a height of 0.4 is fed as 0.6.
    static void Feed(TouchKind kind, Vector2 place = {}, int finger = 1) {
        Input::Feed({kind, finger, {place.x, 1 - place.y}, "Escape"});
    }

    /// The keys that a grown-up would tap.
    std::vector<std::string> RightKeys() const {
        // The keys of the year 1990, one after another; under the clock's 2030 that is an age of
        // about 40.
        if (Gate()->CloseEventArgs.Logic == ParentalGateLogic::Age) return {"1", "9", "9", "0"};
        if (Gate()->CloseEventArgs.Logic == ParentalGateLogic::Sum) {
            // Reading the sign with the number spares a case for subtraction: 7+5 gives 7 and 5
            // and looks for 12, 7-5 gives 7 and -5 and looks for 2.
            int first = 0, second = 0; // the second with its sign
            std::istringstream(TextOf("Problem")) >> first >> second;
            for (const char* key : {"Answer1", "Answer2", "Answer3"})
                if (TextOf(key) == std::to_string(first + second)) return {key};
        }
        // Sorted by where each word stands in the task, so the first two entries are the digits in
        // reading order: "three, seven" puts 3 at 0 and 7 at 7. Words that don't occur share the
        // position npos and come last. The task must name two different digits for this to work.
        std::map<std::size_t, std::string> byPlace;
        for (int digit = 0;
             auto word : {"zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"})
            byPlace[TextOf("Task").find(word)] = std::to_string(digit++);
        return {byPlace.begin()->second, std::next(byPlace.begin())->second};
    }
    void Swipe() {
        // The knob starts straight above the middle of the circle, so the difference in height is
        // the radius of its path.
        const Vector2 middle = Part("Circle").GetTransform().Position();
        const float radius = Part("Knob").GetTransform().Position().y - middle.y;
        auto at = [&](int hour) {
            // Sine for x and cosine for y go clockwise from the top, 30 degrees an hour less one
            // percent: hour 3 lies at 89.1 degrees, hour 12 at 356.4. The swipe thus ends just
            // before the full turn instead of on its starting point.
            const float angle = float(hour) * std::numbers::pi_v<float> / 6 * 0.99f;
            return InViewport(middle + Vector2(std::sin(angle), std::cos(angle)) * radius);
        };
        Touch(TouchKind::TouchBegan, at(0));
        for (int hour = 1; hour < 12; ++hour) Touch(TouchKind::TouchMoved, at(hour));
        Touch(TouchKind::TouchEnded, at(12)); // it arrives and is let go in one frame
    }
    // Solves whichever challenge the open gate shows, then gives it half a second to close and to
    // act on the answer.
    void Pass() {
        if (Gate()->CloseEventArgs.Logic == ParentalGateLogic::Swipe)
            Swipe();
        else
            for (const std::string& key : RightKeys()) Tap(PlaceOf(key));
        Run(0.5f, 0.1f);
    }

    // Lets half a second pass before it looks, so it also finishes a closing that has just begun.
    // The popup must have survived the gate, and the game below must still be paused.
    bool IsBackInSettings() {
        Run(0.5f, 0.1f);
        return !Gate() && popup && Time().scale == 0;
    }
    /// Since the last call, each from its first parameter on.
    std::vector<std::string> TakeGateEvents() const {
        std::vector<std::string> events;
        // The searched text has 13 characters, its space included, so what remains starts at the
        // first parameter. Lines about other things are dropped.
        for (const std::string& line : TakeDiaryLines(folder))
            if (auto at = line.find("ParentalGate "); at != line.npos) events.push_back(line.substr(at + 13));
        return events;
    }

    Opener opener{""};
    Ref<SettingsPopupView> popup;
};

class EachChallengeTest : public WayOutTest, public WithParamInterface<std::tuple<std::string, bool>> {};
// Four challenges, each in a window and in fullscreen, make eight runs of every test of this
// suite.
INSTANTIATE_TEST_SUITE_P(, EachChallengeTest,
                         testing::Combine(testing::Values("Sum", "Numbers", "Age", "Swipe"), testing::Bool()));

TEST_P(EachChallengeTest, ThreeWaysLeadBackAndOneLeadsOut) {
    const auto& [type, isFullscreen] = GetParam();
    ServeGate(type, isFullscreen);
    LaunchIntoSettings();

    OpenGate();
    Tap({0.26f, 0.5f}); // on the dialog, beside all keys
    // The switch is covered by the gate, so this tap must neither change it nor dismiss the gate.
    Tap(PlaceOf(*popup->music));
    Run(0.5f, 0.1f);
    ASSERT_TRUE(Gate());
    EXPECT_TRUE(popup->music->Value()) << "it lies below";
    Tap(PlaceOf(*Gate()->CloseButton));
    EXPECT_TRUE(IsBackInSettings());
    OpenGate();
    Tap(beside);
    EXPECT_TRUE(IsBackInSettings());
    OpenGate();
    Feed(TouchKind::KeyDown);
    Feed(TouchKind::KeyUp);
    EXPECT_TRUE(IsBackInSettings());
    EXPECT_THAT(opener.Opened(), IsEmpty());
    // The cross, the tap beside and Escape each end a gate by hand without an attempt. Taking the
    // events here also clears them, so the list after Pass holds one opening and one success.
    EXPECT_THAT(TakeGateEvents(), Contains(StartsWith("attempts=integer:0 action=text:Manual")).Times(3));

    OpenGate();
    Pass();
    EXPECT_TRUE(IsBackInSettings());
    const std::string home = world.container->Resolve<ToolKit::App::ConfigLumora>().HomeUrl();
    EXPECT_THAT(opener.Opened(), ElementsAre(home));
    EXPECT_THAT(TakeLines(), Contains("opens " + home).Times(1));
    // The three dismissed gates did not count as opened links.
    EXPECT_EQ(Preferences::Get("ztk_OpenURLButton", 0), 1);
    EXPECT_THAT(TakeGateEvents(), ElementsAre(StartsWith("source=text:Site type=text:" + type),
                                              StartsWith("attempts=integer:1 action=text:Success")));
}

/// The legal links open without a gate, and a child goes on tapping where the keys were.
TEST_P(EachChallengeTest, NoKeyLiesAboveALegalLink) {
    const auto& [type, isFullscreen] = GetParam();
    ServeGate(type, isFullscreen);
    LaunchIntoSettings();
    // Shapes from about 4:3 to wider than 16:9, some with a strip of the screen cut off, since
    // both settings and gate may move their parts for each.
    const std::pair<float, CutOuts> screens[] = {
        {1.78f, {}}, {1.33f, {}}, {1.55f, {.top = 90}}, {1.78f, {.bottom = 90}}, {2.33f, {.left = 90, .bottom = 40}}};
    for (const auto& [shape, cutOuts] : screens) {
        // Settings are closed before the change and opened after it, so that they are laid out for
        // the new screen.
        Tap(PlaceOf(*popup->close));
        Resize(shape);
        ThisDevice().safeArea = cutOuts.SafeAreaOf({float(Screen::width), float(Screen::height)});
        OpenSettings();
        OpenGate();
        for (const Component* link : {popup->privacyPolicy.Get(), popup->termsOfUse.Get()}) {
            const auto corners = link->Owner().Get<ElementRect>()->WorldCorners();
            for (ButtonWidget* button : Gate()->Owner().GetAllInChildren<ButtonWidget>()) {
                const auto* box = button->Owner().Get<BoxCollider2D>();
                if (!box || button->Owner().name == "LockScreen") continue;
                // Offset minus and plus half the size are two opposite corners of the touch area,
                // turned into world space so that the key's scale and place count. That makes them
                // comparable with the link's corners 0 and 2.
                const Rect key = Rect::Between(box->GetTransform().TransformPoint(box->offset - box->size / 2),
                                               box->GetTransform().TransformPoint(box->offset + box->size / 2));
                EXPECT_FALSE(key.Overlaps(Rect::Between(corners[0], corners[2])))
                    << button->Owner().name << " at " << shape;
            }
            Tap(PlaceOf(*link));
            ASSERT_TRUE(Gate()) << "the next tap there would leave the game";
        }
        Tap(PlaceOf(*Gate()->CloseButton));
    }
    EXPECT_THAT(opener.Opened(), IsEmpty());
}

TEST_F(WayOutTest, TheShippedServerAsksForNumbersAlsoOnThePrivacyPage) {
    std::string shipped = ReadFile(ORVEL_ASSETS "/cloud/server.json");
    create_directories(folder / "cloud");
    // Changes just the first false in the shipped text and leaves the rest as it is. If there were
    // none, replace would throw and the test would fail.
    WriteFileAtomically(folder / "cloud/server.json", shipped.replace(shipped.find("false"), 5, "true"));
    // Not awaited, because the test needs the page with the linked text, which appears during the
    // launch.
    StartGame().Forget();
    RunUntil([&] { return world.Find<Template::Vizu::LinkedTextButton>(); });
    Run(1, 0.1f);

    const TextGraphic& text = *world.Find<Template::Vizu::LinkedTextButton>()->Owner().Get<TextGraphic>();
    // The link's exact place depends on how the text is laid out, so the search starts 20 below
    // the middle and goes left in steps of 10 until it hits a link or the screen's edge.
    Vector2 link = text.GetTransform().Position() + Vector3(0, -20, 0);
    while (!text.LinkAt(link) && link.x > 0) link.x -= 10;
    Tap(InViewport(link));
    AwaitGate();
    ASSERT_TRUE(Gate());
    EXPECT_EQ(Gate()->CloseEventArgs.Logic, ParentalGateLogic::Numbers);
    // The button to agree lies below the gate here; a tap on it must do nothing, which the last
    // check confirms.
    Tap(PlaceOf(world.FindByPath("Agree")->GetTransform()) + Vector2(0, -0.03f));
    Run(0.5f, 0.1f);
    EXPECT_THAT(opener.Opened(), IsEmpty());
    Pass();
    EXPECT_THAT(opener.Opened(), ElementsAre(StartsWith("https://")));
    EXPECT_TRUE(world.FindByPath("Agree")) << "nobody has agreed through the gate";
}

TEST_F(WayOutTest, ContactLeadsThroughTheGateToAMail) {
    LaunchIntoSettings();
    TapInSettings("ContactUs");
    Tap(beside);
    EXPECT_TRUE(IsBackInSettings());
    EXPECT_THAT(opener.Opened(), IsEmpty());

    TapInSettings("ContactUs");
    ASSERT_TRUE(Gate());
    // Contact reports the same source as the website button, so the server's values for Site apply
    // to both.
    EXPECT_EQ(Gate()->CloseEventArgs.Source, "Site");
    Pass();
    EXPECT_TRUE(IsBackInSettings());
    const std::string maker = world.container->Resolve<ToolKit::App::IAppBrandConfig>().SupportEmail();
    EXPECT_THAT(opener.Opened(), ElementsAre(StartsWith("mailto:" + maker + "?subject=Support%20for")));
    // One, although the button was tapped twice: a dismissed gate leaves the counter alone.
    EXPECT_EQ(Preferences::Get("ztk_ContactUsButton", 0), 1);
}

TEST_F(WayOutTest, RatingLeadsThroughTheGateToTheStore) {
    LaunchIntoSettings();
    TapInSettings("RateUs");
    Tap(beside);
    EXPECT_THAT(opener.Opened(), IsEmpty());
    EXPECT_FALSE(IsRated());

    TapInSettings("RateUs");
    ASSERT_TRUE(Gate());
    // Rating has a source of its own, unlike contact, so its gate can be set apart.
    EXPECT_EQ(Gate()->CloseEventArgs.Source, "RateUs");
    Pass();
    EXPECT_TRUE(IsBackInSettings());
    EXPECT_THAT(opener.Opened(), ElementsAre("market://details?id=com.orvel.yumbalo&reviewId=0"));
    EXPECT_TRUE(IsRated());
}

TEST_F(WayOutTest, TheServerCanTakeTheGateFromRatingAloneAndNameAnotherPage) {
    Serve(R"("ztk_rw_pg": 0, "ztk_rw_url": "https://reviews.example/yumbalo")");
    LaunchIntoSettings();
    TapInSettings("RateUs");
    EXPECT_TRUE(IsBackInSettings());
    TapInSettings("ContactUs");
    EXPECT_TRUE(Gate());
    // Only the rating page has opened; the mail still waits behind the gate that contact has
    // brought up.
    EXPECT_THAT(opener.Opened(), ElementsAre("https://reviews.example/yumbalo"));
}

TEST_F(WayOutTest, NonsenseFromTheServerLeavesASum) {
    ServeGate("Riddle");
    LaunchIntoSettings();
    OpenGate();
    // An unknown type doesn't remove the gate but falls back to a sum, and the log names the key
    // that could not be read.
    EXPECT_EQ(Gate()->CloseEventArgs.Logic, ParentalGateLogic::Sum);
    EXPECT_THAT(TakeLines(), Contains(testing::AllOf(HasSubstr("ztk_sk_parentalGate"), HasSubstr("cannot be casted"))));
    TakeErrors();
}

TEST_F(WayOutTest, AHandOnAllAnswersGivesOneAtMost) {
    ServeGate("Sum");
    LaunchIntoSettings();
    OpenGate();
    const Vector2 answers[] = {PlaceOf("Answer1"), PlaceOf("Answer2"), PlaceOf("Answer3")};
    // Three different fingers are all down before the first is lifted, so each answer could claim
    // the press.
    for (int finger = 0; finger < 3; ++finger) Touch(TouchKind::TouchBegan, answers[finger], finger);
    Run(0.1f);
    for (int finger = 0; finger < 3; ++finger) Touch(TouchKind::TouchEnded, answers[finger], finger);
    Run(0.1f);
    // If the counted answer was wrong, the gate may still be open. Ending it by hand writes the
    // closing event, which must name one attempt either way.
    if (Gate()) Tap(beside);
    EXPECT_THAT(TakeGateEvents().back(), StartsWith("attempts=integer:1 "));
}

TEST_F(WayOutTest, APalmBesideTheDialogNeitherClosesItNorHindersAGrownUp) {
    LaunchIntoSettings();
    OpenGate();
    Touch(TouchKind::TouchBegan, beside, 5);
    Tap(PlaceOf("7"));
    Touch(TouchKind::TouchEnded, beside, 5);
    ASSERT_TRUE(Gate());
    Touch(TouchKind::TouchBegan, beside, 5);
    // Takes back the 7 typed above, so that the right keys start from an empty entry. This time
    // the palm stays down through the whole answer.
    Touch(TouchKind::TouchBegan, PlaceOf("Backspace"));
    Run(0.1f);
    Touch(TouchKind::TouchEnded, PlaceOf("Backspace"));
    Pass();
    EXPECT_THAT(opener.Opened(), SizeIs(1));
}

TEST_F(WayOutTest, FingersThatWereThereBeforeReachNeitherTheGateNorWhatItCovers) {
    ServeGate("Sum");
    LaunchIntoSettings();
    // The places are measured before the gate exists. The answer's has to be a fixed guess at
    // where a key will lie, since there is none to measure yet.
    const Vector2 close = PlaceOf(*popup->close), link = PlaceOf(*popup->privacyPolicy), answer{0.5f, 0.29f};
    for (int finger = 2; Vector2 place : {close, link, answer}) Touch(TouchKind::TouchBegan, place, finger++);
    OpenGate();
    // Lifted once the gate is open: a press that began before it must neither count as an answer
    // nor as a click on what it covers.
    for (int finger = 2; Vector2 place : {close, link, answer}) Touch(TouchKind::TouchEnded, place, finger++);
    Run(0.5f, 0.1f);
    ASSERT_TRUE(Gate() && popup);
    EXPECT_EQ(Gate()->NumberOfAttempts(), 0);
    EXPECT_THAT(opener.Opened(), IsEmpty());
}

TEST_F(WayOutTest, EscapeAndTheRightAnswerInOneFrameEndItOnce) {
    ServeGate("Sum");
    LaunchIntoSettings();
    OpenGate();
    const Vector2 right = PlaceOf(RightKeys().front());
    // Key and finger go down and up without time passing between them, so the gate gets both
    // endings together and may take either.
    Feed(TouchKind::KeyDown);
    Touch(TouchKind::TouchBegan, right);
    Feed(TouchKind::KeyUp);
    Touch(TouchKind::TouchEnded, right);
    EXPECT_TRUE(IsBackInSettings());
    const std::vector<std::string> events = TakeGateEvents();
    ASSERT_THAT(events, SizeIs(2));
    // The comparison gives 1 or 0: one opened page if the single ending was a success, none if
    // Escape won.
    EXPECT_THAT(opener.Opened(), SizeIs(events.back().find("Success") != std::string::npos));
}

TEST_F(WayOutTest, AKeyThatIsHeldWhenTheProgramLeavesIsNoAnswer) {
    ServeGate("Sum");
    LaunchIntoSettings();
    OpenGate();
    const Vector2 right = PlaceOf(RightKeys().front());
    Touch(TouchKind::TouchBegan, right);
    Feed(TouchKind::Paused);
    world.SetPaused(true);
    // An hour passes while the program is away, and the finger is lifted only after the return.
    // That must leave the attempts at 0 and the gate ready for a real answer.
    Time().utcNow += 3600 * Clock::TicksPerSecond;
    world.SetPaused(false);
    Touch(TouchKind::TouchEnded, right);
    Run(1, 0.1f);
    ASSERT_TRUE(Gate());
    EXPECT_EQ(Gate()->NumberOfAttempts(), 0);
    Pass();
    EXPECT_THAT(opener.Opened(), SizeIs(1));
    EXPECT_TRUE(IsBackInSettings());
}

TEST_F(WayOutTest, ThroughACallersCameraItCoversTheGameAndTakesItsTouches) {
    ServeGate("Age", true);
    LaunchIntoSettings();
    Tap(PlaceOf(*popup->close));
    Run(1, 0.1f);
    ParentalGateConfig config(ParentalGateSource::Site, Camera::Main());
    config.SortingOrder = 30;
    std::string endings;
    // Serves as both callbacks of each gate, so the text collects all endings in their order.
    auto note = [&](const ParentalGateEventArgs& end) { endings += EnumText(end.CloseAction) + " "; };
    auto& gate = world.container->Resolve<IParentalGateMenu>();

    ASSERT_TRUE(gate.Show(config, {note, note}));
    AwaitGate();
    Pass();
    ASSERT_TRUE(gate.Show(config, {note, note}));
    AwaitGate();
    Tap(PlaceOf(*Gate()->CloseButton)); // the pause button lies below
    Run(1, 0.1f);
    ASSERT_TRUE(gate.Show(config, {note, note}));
    // No waiting here: a tap right after Show already has to end the third gate, which adds the
    // second Manual.
    Tap(beside);
    EXPECT_EQ(endings, "Success Manual Manual ");
    // The tap on the cross did not fall through to the pause button, which would have opened
    // settings.
    EXPECT_FALSE(world.Find<SettingsPopupView>());
}

TEST_F(WayOutTest, GatesLeaveNoObjectsBehind) {
    LaunchIntoSettings();
    // Counted with settings already open, so that what they hold is in both counts.
    const auto before = Object::Count();
    for (int gates = 0; gates < 10; ++gates) {
        OpenGate();
        // Even rounds dismiss the gate and odd ones pass it, five each, so both ways of ending are
        // covered.
        if (gates % 2)
            Pass();
        else
            Tap(beside);
    }
    // Also gives the last gate the time to go before the objects are counted.
    EXPECT_TRUE(IsBackInSettings());
    EXPECT_EQ(Object::Count().living, before.living);
    EXPECT_EQ(Object::Count().held, before.held);
}

TEST_F(WayOutTest, AnAnswerOnItsWayGoesWithTheScene) {
    LaunchIntoSettings();
    OpenGate();
    // Tapped without the pause that Pass adds, so the answer is given but not yet acted on when
    // the scenes close.
    for (const std::string& key : RightKeys()) Tap(PlaceOf(key));
    world.CloseScenes();
    Run(1, 0.1f);
    EXPECT_FALSE(Gate());
    // This state is a singleton and outlives the scene, so it has to be reset even if the gate
    // goes without an ending.
    EXPECT_FALSE(ToolKit::App::AppState::instance().IsShowParentalGate());
    EXPECT_THAT(opener.Opened(), IsEmpty());
}

} // namespace
} // namespace Orvel::Yumbalo
