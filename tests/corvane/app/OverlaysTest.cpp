/*
 * Feeds device events to Overlays and checks who hears of them: the game underneath, a strip at
 * the bottom edge or a cover on top. The game's component, the strip and the covers append what
 * reaches them to one shared string. Story() hands that string out and empties it, so an
 * expectation covers just what happened since the last one. Do() runs a frame after each event,
 * and Open() runs two for a new cover. Where looks matter, single pixels of a drawn picture are
 * compared.
 */
#include "corvane/app/Overlays.h"

#include "corvane/EngineFixture.h"
#include "corvane/app/MessageBox.h"
#include "corvane/app/OtherApps.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Screen.h"
#include "corvane/platform/Opener.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"

using namespace Corvane;
using Kind = DeviceEvent::Kind;

namespace {

std::string story;
void Tell(const std::string& what) { story += (story.empty() ? "" : ", ") + what; }
std::string Story() { return std::exchange(story, {}); }

const char* NameOf(TouchPhase phase) {
    constexpr const char* names[] = {"began", "moved", "stays", "ended", "cancelled"};
    // The phase itself is the index, so these words must stand in the order of TouchPhase's
    // values.
    return names[int(phase)];
}

class Underling final : public Component {
    FIELDS(Underling)
protected:
    void Update() override {
        for (const Touch& touch : Input::Touches())
            if (touch.phase != TouchPhase::Stationary) Tell(Format("game {0}", NameOf(touch.phase)));
        if (Input::Touches().empty() && Input::Mouse(0).wentDown) Tell("game mouse");
        if (Input::AnyKey().wentDown) Tell("game key");
    }
    void OnFocus(bool focused) override { Tell(focused ? "focus" : "no focus"); }
    void OnPause(bool paused) override { Tell(paused ? "pause" : "resume"); }
};

struct Ribbon final : Strip {
    Rect Area() const override { return {0, 0, 1280, 72}; }
    void Draw(DrawList& list) const override { list.AddRect({}, {-9999, -9999, 20000, 20000}, {0, 255, 0}); }
    void OnTouch(const Touch& touch) override { Tell(Format("strip {0}", NameOf(touch.phase))); }
};

struct Box final : Cover {
    explicit Box(std::string name) : name(std::move(name)) {}
    void OnOpened() override { Tell(name + " opened"); }
    void OnClosed() override { Tell(name + " closed"); }
    void Step(float seconds) override { time += seconds; }
    void OnTouch(const Touch& touch) override { Tell(name + " " + NameOf(touch.phase)); }
    void OnKey(const std::string& key) override { Tell(name + " " + key); }
    bool IsOpaque() const override { return isOpaque; }
    void Draw(DrawList& list) const override {
        if (isBroken) throw Error("no picture");
        list.AddRect({}, {600, 0, 80, 720}, {255, 0, 0});
    }

    std::string name;
    float time = 0;
    bool isOpaque = false, isBroken = false;
};

// Fed positions count from the top and areas from the bottom: 0.95 of 720 is 684 down, 36 above
// the lower edge and so inside the strip's 72.
constexpr Vector2 middle{0.5f, 0.5f}, bottom{0.5f, 0.95f};

class OverlaysTest : public EngineTest {
protected:
    OverlaysTest() {
        Register<Underling>();
        Make<Underling>();
        Frames();
        story.clear();
    }
    ~OverlaysTest() override { EndWorld(); } // its textures go before their painter

    static void Frames(int count = 1) {
        while (count-- > 0) Overlays::Frame(0.25f);
    }
    /// With the frame that follows it.
    static void Do(Kind kind, Vector2 place = {}, int id = 0, const char* key = "") {
        Overlays::Feed({kind, id, place, key});
        Frames();
    }
    // Only one of these two frames counts for the box: after eight more it has been stepped nine
    // times. Overlays keeps the box itself, so callers may drop the pointer.
    static std::shared_ptr<Box> Open(const char* name = "box") {
        auto box = std::make_shared<Box>(name);
        Overlays::Open(box);
        Frames(2);
        return box;
    }
    Image Picture() {
        Overlays::Draw(painter);
        return painter.Picture();
    }

    SoftwarePainter painter;
};

TEST_F(OverlaysTest, AMessageBoxStandsInForWhatTheDesktopCantOpen) {
    Opener opener("/no/such/program");
    world.container->Bind<Opener>().FromInstance(opener);
    ThisDevice().installedApps = {"com.orvel.farm"};
    const Vector2 pixel = MessageBox::Button().Center(), button{pixel.x / 1280, 1 - pixel.y / 720};

    ASSERT_TRUE(OpenUrl("MARKET://details?id=a.b"));
    Frames(2);
    // A press counts only if it begins and ends on the button; sliding onto it or off it leaves
    // the box open.
    for (auto [from, to] : {std::pair(middle, button), std::pair(button, middle)}) {
        Do(Kind::TouchBegan, from);
        Do(Kind::TouchEnded, to);
    }
    EXPECT_EQ(Story(), "no focus, pause");
    Do(Kind::TouchBegan, button);
    Do(Kind::TouchEnded, button);
    Frames();
    EXPECT_EQ(Story(), "resume, focus");

    ASSERT_TRUE(OpenInstalledApp("com.orvel.farm"));
    Frames(2);
    Do(Kind::KeyDown, {}, 0, "Escape");
    Do(Kind::KeyUp, {}, 0, "Escape");
    Frames();
    EXPECT_EQ(Story(), "no focus, pause, resume, focus");

    ASSERT_TRUE(OpenUrl("mailto:help@example.org?subject=Cake"));
    StandInForMissingPrograms();
    Frames(2);
    EXPECT_EQ(Story(), "no focus, pause");
}

TEST_F(OverlaysTest, AMessageBoxShowsItsDetailAndAButtonThatGivesWay) {
    Content::AddFolder(ORVEL_CONTENT); // the font
    auto show = [&](const std::string& detail) {
        Overlays::Open(std::make_shared<MessageBox>("Title", "Hint", detail));
        Frames(2);
        return Picture();
    };
    auto showAndClose = [&](const std::string& detail) {
        const Image picture = show(detail);
        Do(Kind::KeyDown, {}, 0, "Return");
        Do(Kind::KeyUp, {}, 0, "Return");
        return picture;
    };
    EXPECT_TRUE(showAndClose("a") != showAndClose("b"));

    const Image resting = show("a");
    const Vector2 pixel = MessageBox::Button().Center();
    Do(Kind::TouchBegan, {pixel.x / 1280, 1 - pixel.y / 720});
    EXPECT_TRUE(Picture() != resting);
    Do(Kind::TouchEnded, middle);
    EXPECT_TRUE(Picture() == resting);
    Story();
}

TEST_F(OverlaysTest, WithoutADesktopTheLogNamesTheStoreAndNoBoxComes) {
    Opener opener("");
    world.container->Bind<Opener>().FromInstance(opener);
    OpenUrl("market://details?id=a.b");
    Frames(2);
    EXPECT_FALSE(Overlays::IsCovered());
    EXPECT_THAT(TakeLines(), testing::ElementsAre("opens market://details?id=a.b"));
}

TEST_F(OverlaysTest, ATouchBelongsToWhereItBegan) {
    auto strip = std::make_shared<Ribbon>();
    Overlays::Add(strip);
    // Finger 0 starts on the strip and finger 1 in the game, then each goes to the other's place;
    // both are still reported to where they began.
    Do(Kind::TouchBegan, bottom, 0);
    Do(Kind::TouchBegan, middle, 1);
    Do(Kind::TouchMoved, middle, 0);
    Do(Kind::TouchEnded, bottom, 1);
    Do(Kind::TouchEnded, middle, 0);
    EXPECT_EQ(Story(), "strip began, game began, strip moved, game ended, strip ended");

    Do(Kind::MouseDown, bottom);
    // Overlays doesn't own a strip: dropping this pointer removes it in the middle of a press. The
    // release then reaches nobody, and the next press at the same place is the game's.
    strip = nullptr;
    Do(Kind::MouseUp, bottom);
    Do(Kind::MouseDown, bottom);
    EXPECT_EQ(Story(), "strip began, game mouse");
}

TEST_F(OverlaysTest, UnderACoverOnlyRealTimeAndDateGoOn) {
    int coveredFrames = 0;
    Overlays::CoveredFrame().Add(this, std::function([&] { ++coveredFrames; }));
    const auto box = Open();
    const Clock& clock = world.clock;
    // Taken with the box already open. Eight frames of 0.25 are 2 seconds of real time and date,
    // while the game's time stands still. The box's own time and the count of covered frames
    // include the frame in which it opened, hence 9 and 9 * 0.25 = 2.25.
    const auto [frame, game, real, date] = std::tuple(clock.frame, clock.game, clock.RealTime(), clock.utcNow.load());
    Frames(8);
    EXPECT_EQ(clock.frame, frame);
    EXPECT_EQ(clock.game, game);
    EXPECT_EQ(clock.RealTime(), real + 2);
    EXPECT_EQ(clock.utcNow, date + 2 * Clock::TicksPerSecond);
    EXPECT_EQ(box->time, 2.25f);
    EXPECT_EQ(coveredFrames, 9);
}

TEST_F(OverlaysTest, HandsLetGoFirstAndNeverReachTheGameAgain) {
    Do(Kind::TouchBegan, middle, 0);
    const auto box = Open();
    EXPECT_EQ(Story(), "game began, game cancelled, no focus, pause, box opened");

    // Finger 0 began in the game, so the box hears nothing of its move; the two "box began" are
    // finger 1 and the mouse. A's press isn't told either, since a cover hears of a key at its
    // release.
    Do(Kind::TouchMoved, bottom, 0);
    Do(Kind::TouchBegan, middle, 1);
    Do(Kind::MouseDown, middle);
    Do(Kind::KeyDown, {}, 0, "A");
    box->Close();
    Frames();
    // The game is awake again, yet the rest of these presses passes it by, as none of them may
    // outlive the cover. Only a new touch gets through.
    for (int finger : {0, 1}) {
        Do(Kind::TouchMoved, middle, finger);
        Do(Kind::TouchEnded, middle, finger);
    }
    Do(Kind::MouseUp, middle);
    Do(Kind::KeyUp, {}, 0, "A");
    EXPECT_EQ(Story(), "box began, box began, box cancelled, box cancelled, resume, focus, box closed");
    Do(Kind::TouchBegan, middle, 0);
    EXPECT_EQ(Story(), "game began");
}

TEST_F(OverlaysTest, TouchesThatWereQuickerThanTheFramesDontWaitBehindIt) {
    // A touch has one phase in a frame, so these three need several frames. The cover opens only
    // after the game has had them all and the last touch was cancelled.
    for (Kind kind : {Kind::TouchBegan, Kind::TouchEnded, Kind::TouchBegan}) Overlays::Feed({kind, 0, middle, {}});
    const auto box = Open();
    Do(Kind::TouchBegan, middle, 1); // comes too late for the game, and too early for the cover
    Frames(2);
    box->Close();
    Frames(3);
    EXPECT_EQ(Story(), "game began, game ended, game began, game cancelled, no focus, pause, box opened, "
                       "resume, focus, box closed");
}

TEST_F(OverlaysTest, ACoverHearsOnlyOfKeysThatWerePressedOnIt) {
    Do(Kind::KeyDown, {}, 0, "Escape");
    Open();
    story.clear();
    // Escape went down before the box was there, so its release is ignored; A is told once for its
    // press and release together.
    Do(Kind::KeyUp, {}, 0, "Escape");
    Do(Kind::KeyDown, {}, 0, "A");
    Do(Kind::KeyUp, {}, 0, "A");
    EXPECT_EQ(Story(), "box A");
}

TEST_F(OverlaysTest, TheWindowsComingBackDoesntWakeTheGame) {
    const auto box = Open();
    story.clear();
    for (Kind kind : {Kind::FocusLost, Kind::Paused, Kind::Resumed, Kind::FocusGained}) Do(kind);
    EXPECT_EQ(Story(), "");

    // Two things keep the focus away now, the box and the window. Closing the box ends just one of
    // them: the game resumes, and its focus waits for the window.
    Do(Kind::FocusLost);
    box->Close();
    Frames();
    EXPECT_EQ(Story(), "resume, box closed");
    Do(Kind::FocusGained);
    EXPECT_EQ(Story(), "focus");
}

TEST_F(OverlaysTest, ALaterCoverLiesOverAnEarlierOne) {
    const auto lower = Open("lower");
    Do(Kind::TouchBegan, middle);
    story.clear();
    const float time = lower->time;
    const auto upper = Open("upper");
    Do(Kind::TouchBegan, middle, 1);
    EXPECT_EQ(Story(), "lower cancelled, upper opened, upper began");
    EXPECT_EQ(lower->time, time);

    lower->Close();
    Frames();
    Do(Kind::TouchEnded, middle, 1);
    upper->Close();
    // Opened before a frame could take the closing upper box away: "next" opens before "upper"
    // closes, so the game isn't woken in between.
    Open("next")->Close();
    Frames();
    EXPECT_EQ(Story(), "lower closed, upper ended, next opened, upper closed, resume, focus, next closed");
}

TEST_F(OverlaysTest, OneThatHandsOverAtOnceLeavesNobodyShutOut) {
    struct Usher final : Cover {
        void Draw(DrawList&) const override {}
        void OnOpened() override {
            Overlays::Open(std::make_shared<Box>("box"));
            // Closes while still being opened, with its successor already handed in; the game must
            // stay paused and the box must open all the same.
            Close();
        }
    };
    Overlays::Open(std::make_shared<Usher>());
    Frames(3);
    EXPECT_THAT(Story(), testing::EndsWith("pause, box opened"));
}

TEST_F(OverlaysTest, TheyAreDrawnInTheirOrderAndPlace) {
    Make<Camera>().backgroundColor = {0, 0, 1, 1};
    const auto strip = std::make_shared<Ribbon>();
    Overlays::Add(strip);
    const auto box = Open();
    // Drawn twice, as the second drawing must come out like the first. Row 648 is 720 - 72, where
    // the strip begins although it paints far beyond its area; the box covers columns 600 to 679
    // and lies above the strip.
    for (int frame = 0; frame < 2; ++frame) {
        Image picture = Picture();
        EXPECT_EQ(picture.At(0, 647), Color32(0, 0, 255));
        EXPECT_EQ(picture.At(0, 648), Color32(0, 255, 0));
        EXPECT_EQ(picture.At(640, 700), Color32(255, 0, 0));
        EXPECT_EQ(picture.At(640, 0), Color32(255, 0, 0));
    }
    box->isOpaque = true;
    EXPECT_EQ(Picture().At(0, 0), Color32(0, 0, 0));
}

TEST_F(OverlaysTest, ACoverThatFailsGoes) {
    // The error thrown in Draw is logged with the cover's type and the method, and the next frame
    // removes the cover, which is still told that it closed.
    Open()->isBroken = true;
    Picture();
    Frames();
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::EndsWith("Box: Draw: no picture")));
    EXPECT_THAT(Story(), testing::EndsWith("resume, focus, box closed"));
}

} // namespace
