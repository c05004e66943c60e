/*
 * Plays touches and mouse presses to a tap and a pan recognizer and compares what they report. Do
 * feeds one event for each finger and runs a frame; the callbacks add words to one string, which
 * Heard returns and empties, so each check covers what came since the one before.
 */
#include "corvane/input/GestureRecognizer.h"

#include "corvane/EngineFixture.h"
#include "corvane/input/Gestures.h"
#include "corvane/input/Input.h"
#include "corvane/system/Device.h"

namespace Corvane {
namespace {

using enum DeviceEvent::Kind;

/// A tap, and a pan of two fingers, on a screen that doesn't tell: a centimetre has 63 pixels.
class GestureRecognizerTest : public EngineTest {
protected:
    GestureRecognizerTest() {
        pan.minTouches = 2;
        tap.Recognized.Add(this, [this](Vector2, int fingers) { heard += "tap " + std::to_string(fingers) + ";"; });
        pan.Recognized.Add(this, [this] { heard += "pan;"; });
        // Travel counts upwards, so the minus makes a pan downwards positive.
        pan.Completed.Add(this,
                          [this](Vector2 travel) { heard += "end " + std::to_string(std::lround(-travel.y)) + ";"; });
    }

    /// One frame. The fingers lie 200 pixels apart, so many pixels below where they begin.
    void Do(DeviceEvent::Kind kind, std::initializer_list<int> ids, float down = 0) {
        // Finger 2 at 40 pixels down is fed as (400 / 1280, 140 / 720), a fraction of the screen
        // from the top left.
        for (int id : ids) Input::Feed({kind, id, {float(id) * 200 / 1280, (100 + down) / 720}, {}});
        world.Frame(1 / 60.f);
    }
    std::string Heard() { return std::exchange(heard, {}); }

    TapRecognizer& tap = Make<TapRecognizer>();
    PanRecognizer& pan = Make<PanRecognizer>();
    std::string heard;
};

TEST_F(GestureRecognizerTest, ATapIsShortAndStaysNearAndCountsItsFingers) {
    Do(TouchBegan, {1}), Do(TouchEnded, {1}, 62);
    Do(TouchBegan, {1}), Do(TouchBegan, {2}), Do(TouchEnded, {1}), Do(TouchEnded, {2});
    Do(MouseDown, {0}), Do(MouseUp, {0});
    EXPECT_EQ(Heard(), "tap 1;tap 2;tap 1;");

    // 64 pixels are too far, even though the finger is back at its start when it leaves. The next
    // try is too long at 0.6 seconds, although the world's time stands still.
    Do(TouchBegan, {1}), Do(TouchMoved, {1}, 64), Do(TouchEnded, {1});
    Time().scale = 0;
    Do(TouchBegan, {1}), Run(0.6f), Do(TouchEnded, {1});
    EXPECT_EQ(Heard(), "");

    // A centimetre now has 320 / 2.54 = 126 pixels, so 120 are near enough.
    ThisDevice().dotsPerInch = 320;
    Do(TouchBegan, {1}), Do(TouchEnded, {1}, 120);
    EXPECT_EQ(Heard(), "tap 1;");
}

TEST_F(GestureRecognizerTest, APanNeedsItsFingersAndItsDistance) {
    // The second finger comes at 100, so 131 makes 31 pixels, too few; 132 makes 32 and starts the
    // pan.
    Do(TouchBegan, {1}), Do(TouchMoved, {1}, 100), Do(TouchBegan, {2}, 100), Do(TouchMoved, {1, 2}, 131);
    EXPECT_EQ(Heard(), "") << "neither one finger nor the coming of the second moves it";
    Do(TouchMoved, {1, 2}, 132), Do(TouchMoved, {1, 2}, 200);
    EXPECT_EQ(Heard(), "pan;");
    // One finger is fewer than minTouches, which ends the pan. Its travel counts from where it was
    // recognized: 200 - 132 = 68.
    Do(TouchEnded, {2}, 200);
    EXPECT_EQ(Heard(), "end 68;");
    Do(TouchEnded, {1}, 200);
    EXPECT_EQ(Heard(), "");
}

TEST_F(GestureRecognizerTest, WhatIsInterruptedEndsInSilence) {
    Do(TouchBegan, {1, 2}), Do(TouchMoved, {1, 2}, 40), Do(FocusLost, {0});
    EXPECT_EQ(Heard(), "pan;");

    Do(TouchBegan, {1});
    std::optional<Gestures::Hold> off(std::in_place);
    Do(TouchMoved, {1});
    off.reset();
    Do(TouchBegan, {2}), Do(TouchEnded, {2}), Do(TouchEnded, {1});
    EXPECT_EQ(Heard(), "tap 1;") << "the finger from before is no part of it";
}

TEST_F(GestureRecognizerTest, OnlyWhoIgnoresTheSwitchListensWhileItIsOff) {
    const Gestures::Hold off;
    // The tap still obeys the switch. 40 pixels would be near enough for it, so distance is not
    // what silences it.
    pan.ignoresSwitch = true;
    Do(TouchBegan, {1, 2}), Do(TouchMoved, {1, 2}, 40), Do(TouchEnded, {1, 2}, 40);
    EXPECT_EQ(Heard(), "pan;end 0;");
}

} // namespace
} // namespace Corvane
