/*
 * Presses the buttons of the vibration panels and measures how the window shakes in place of a
 * phone. Open creates the component that chooses between the two panels by the device's platform,
 * so the platform has to be set before it. Milliseconds then advances the world in tiny frames and
 * returns when the last shake was seen.
 */
#include "game/haptics/HapticsPanels.h"

#include "corvane/app/Vibrator.h"
#include "corvane/ui/Button.h"
#include "game/GameFixture.h"

namespace Orvel::Yumbalo {
namespace {

using ImpulseVibrations::AndroidTest;

class HapticsPanelsTest : public GameTest {
protected:
    HapticsPanelsTest() {
        Content::AddFolder(ORVEL_TEST_CONTENT);
        // The vibrator is shared by the whole process, so a shake from an earlier test must not
        // run on into this one.
        Vibrator::Reset();
    }

    void Open() {
        Read(R"({"name": "check", "rect": {}, "components": [{"type": "Canvas"},
            {"type": "Example", "IOS_GUI": "toolkit/HapticsIOS", "Android_GUI": "toolkit/HapticsAndroid"}]})");
        Run(0.1f);
    }
    /// How long the window shakes from now on, pauses included.
    int Milliseconds() {
        int last = 0;
        // Half a millisecond first, so that each look falls in the middle of a millisecond and not
        // on its edge. A shake of 60 is last seen at 59.5, when now is 60. It can measure up to
        // 199.
        world.Frame(0.0005f);
        for (int now = 1; now < 200; ++now, world.Frame(0.001f))
            if (Vibrator::Shake().right != 0) last = now;
        return last;
    }
    static void Press(const char* name) { Ref(Corvane::world->FindByPath(name))->Get<Button>()->Click(); }
};

TEST_F(HapticsPanelsTest, AndroidsButtonsFeelLikeTheirNamesOrTheSliders) {
    Open();
    for (auto [name, length] : {std::pair("LONG_PRESS", 60), {"REJECT", 120}, {"CLOCK_TICK", 20}}) {
        Press(name);
        EXPECT_EQ(Milliseconds(), length) << name;
    }
    AndroidTest& panel = *world.Find<AndroidTest>();
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    for (auto [value, length] : {std::pair(2.5f, 2), {3.5f, 4}, {99.7f, 100}}) {
        panel.millisecondsSlider->SetValue(value);
        Press("Vibrate");
        EXPECT_EQ(Milliseconds(), length) << value;
    }
    for (auto [amplitude, pixels] : {std::pair(85.0f, 1), {255.0f, 3}}) {
        panel.amplitudeSlider->SetValue(amplitude);
        Press("Vibrate");
        // The window may lean to either side, so only the distance counts. No frame passes between
        // the press and the look.
        EXPECT_EQ(std::abs(Vibrator::Shake().right), pixels);
    }
}

TEST_F(HapticsPanelsTest, AnIPhoneGetsItsOwnButtonsWhichMoveNothingHere) {
    ThisDevice().platform = Platform::IPhone;
    Open();
    const auto buttons = world.FindAll<Button>();
    EXPECT_EQ(buttons.size(), 9u);
    for (Button* button : buttons) button->Click();
    EXPECT_EQ(Vibrator::Count(), 0);
}

} // namespace
} // namespace Orvel::Yumbalo
