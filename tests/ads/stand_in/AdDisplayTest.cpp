/*
 * Lets a full-screen ad and a strip run on frames and touches made by hand. What the listener is
 * told goes, with the second, into one string that is compared at the end. The life of an ad is
 * fixed: its button comes after 5 seconds, a reward after 10 if it has one, and it closes by
 * itself after 20. Open begins an ad at second 0, and Wait, Tap and Key take it from there.
 */
#include "ads/stand_in/AdDisplay.h"

#include "corvane/EngineFixture.h"
#include "corvane/app/Overlays.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"

using namespace Corvane;
using namespace Orvel::ToolKit::AdvertisementService::StandIn;
using Kind = DeviceEvent::Kind;

namespace {

// Parts of the screen, with y counted from the top.
constexpr Vector2 button{0.06f, 0.1f}, middle{0.5f, 0.5f};

class AdDisplayTest : public EngineTest {
protected:
    /// Its story has the seconds for which it has been open.
    bool Show(bool isRewarded = true) {
        auto note = [this](const char* what) {
            return [this, what] { story += Format("{0} {1:F1}, ", what, Time().stalled); };
        };
        FullScreenAdListener listener{.opened = note("opened"), .touched = note("touched"), .closed = note("closed")};
        // Without this callback the ad isn't a rewarded one and tells of no reward.
        if (isRewarded) listener.rewarded = note("rewarded");
        return ShowFullScreenAd(listener);
    }
    // Frames without length bring the ad up, so its seconds still begin at 0.0.
    void Open(bool isRewarded = true) {
        ASSERT_TRUE(Show(isRewarded));
        while (!Overlays::IsCovered()) Overlays::Frame(0);
    }
    static void Wait(float seconds) {
        for (long frames = std::lround(seconds * 60); frames > 0; --frames) Overlays::Frame(1 / 60.0f);
    }
    static void Press(Vector2 place, int finger = 0) { Overlays::Feed({Kind::TouchBegan, finger, place, {}}); }
    static void Lift(Vector2 place, int finger = 0) { Overlays::Feed({Kind::TouchEnded, finger, place, {}}); }
    static void Tap(Vector2 place, int finger = 0) {
        Press(place, finger);
        Lift(place, finger);
    }
    static void Key(const char* name) {
        for (Kind kind : {Kind::KeyDown, Kind::KeyUp}) Overlays::Feed({kind, 0, {}, name});
    }

    std::string story;
};

TEST_F(AdDisplayTest, LeftAloneItRewardsOnceAndGoes) {
    ASSERT_TRUE(Show());
    EXPECT_EQ(story, "");
    Wait(25);
    EXPECT_EQ(story, "opened 0.0, rewarded 10.0, closed 20.0, ");
}

TEST_F(AdDisplayTest, ThereIsNoWayOutBeforeFiveSecondsAndNoRewardBeforeTen) {
    Open();
    Wait(4.9f);
    // There is no button yet, so this is a touch of the ad and no way out.
    Tap(button);
    Key("Escape");
    Wait(5);
    Key("Return");
    Tap(middle);
    // Closes at 9.9, just before the reward, which is then lost: 20 more seconds bring none.
    Tap(button);
    Wait(20);
    EXPECT_EQ(story, "opened 0.0, touched 4.9, touched 9.9, closed 9.9, ");
}

TEST_F(AdDisplayTest, EscapeClosesItOnceTheButtonIsThere) {
    Open(false);
    Wait(5);
    Key("Escape");
    Wait(1);
    EXPECT_EQ(story, "opened 0.0, closed 5.0, ");
}

TEST_F(AdDisplayTest, OnlyAFingerThatPressesTheButtonAndLiftsThereClosesIt) {
    Open();
    Press(button); // lies there before the button does
    Wait(6);
    Lift(button);
    Press(button);
    Lift(middle);
    Press(middle);
    Lift(button);
    Press(button);
    // Losing the focus drops the press, so the lift that follows closes nothing.
    Overlays::Feed({Kind::FocusLost, 0, {}, {}});
    Lift(button);
    Wait(1);
    Press(middle, 1); // a palm
    // The corner belongs to the button too, and another finger that lies on the ad doesn't hinder
    // this one.
    Press({0.001f, 0.001f});
    Wait(1);
    Lift(button);
    Wait(1);
    Lift(middle, 1);
    EXPECT_EQ(story, "opened 0.0, touched 6.0, touched 6.0, closed 8.0, ");
}

TEST_F(AdDisplayTest, AFingerThatStaysOnTheButtonKeepsNobodyThere) {
    Open(false);
    Wait(6);
    Press(button);
    Wait(15);
    EXPECT_EQ(story, "opened 0.0, closed 20.0, ");
}

TEST_F(AdDisplayTest, OneAtATime) {
    EXPECT_TRUE(Show(false));
    // Refused even before the first frame, and its listener hears nothing: the story has no
    // reward.
    EXPECT_FALSE(Show());
    Wait(1);
    EXPECT_FALSE(Show());
    Wait(20);
    EXPECT_EQ(story, "opened 0.0, closed 20.0, ");
    EXPECT_TRUE(Show());
}

TEST_F(AdDisplayTest, NothingIsToldWhenTheProgramEndsUnderIt) {
    Open();
    Wait(1);
    EndWorld();
    EXPECT_EQ(story, "opened 0.0, ");
}

TEST_F(AdDisplayTest, AStripCountsTapsWhileItIsThere) {
    int taps = 0;
    constexpr Vector2 on{0.5f, 0.95f};
    auto strip = MakeAdStrip([] { return Rect{0, 0, 1280, 72}; }, [&] { ++taps; });
    Tap(on);
    strip->SetVisible(true);
    Tap(on);
    EXPECT_EQ(taps, 1);

    Press(on);
    Lift(middle);
    Press(middle);
    Lift(on);
    Press(on);
    // Hiding forgets the press, so the lift doesn't count although it is on the strip.
    strip->SetVisible(false);
    Lift(on);
    strip->SetVisible(true);
    Press(on);
    strip = nullptr;
    Lift(on);
    EXPECT_EQ(taps, 1);
}

} // namespace
