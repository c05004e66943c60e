#pragma once
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/Slider.h"
#include "game/audio/Vibrator.h"

// For a developer who wants to feel what a device can do. The buttons of a panel call these methods by name.
namespace Orvel::Yumbalo::ImpulseVibrations {

class AndroidTest final : public Corvane::Component {
    FIELDS(AndroidTest, millisecondsSlider, amplitudeSlider, Vibrate, CLOCK_TICK, CONFIRM, CONTEXT_CLICK, GESTURE_END,
           GESTURE_START, KEYBOARD_PRESS, KEYBOARD_RELEASE, KEYBOARD_TAP, LONG_PRESS, REJECT, TEXT_HANDLE_MOVE,
           VIRTUAL_KEY, VIRTUAL_KEY_RELEASE)
public:
    Corvane::Ref<Corvane::Slider> millisecondsSlider, amplitudeSlider;

    /// As long and as strong as the sliders say; halves go to the even number.
    void Vibrate();

    void CLOCK_TICK() { Feel(HapticFeedbackConstants::CLOCK_TICK); }
    void CONFIRM() { Feel(HapticFeedbackConstants::CONFIRM); }
    void CONTEXT_CLICK() { Feel(HapticFeedbackConstants::CONTEXT_CLICK); }
    void GESTURE_END() { Feel(HapticFeedbackConstants::GESTURE_END); }
    void GESTURE_START() { Feel(HapticFeedbackConstants::GESTURE_START); }
    void KEYBOARD_PRESS() { Feel(HapticFeedbackConstants::KEYBOARD_PRESS); }
    void KEYBOARD_RELEASE() { Feel(HapticFeedbackConstants::KEYBOARD_RELEASE); }
    void KEYBOARD_TAP() { Feel(HapticFeedbackConstants::KEYBOARD_TAP); }
    void LONG_PRESS() { Feel(HapticFeedbackConstants::LONG_PRESS); }
    void REJECT() { Feel(HapticFeedbackConstants::REJECT); }
    void TEXT_HANDLE_MOVE() { Feel(HapticFeedbackConstants::TEXT_HANDLE_MOVE); }
    void VIRTUAL_KEY() { Feel(HapticFeedbackConstants::VIRTUAL_KEY); }
    void VIRTUAL_KEY_RELEASE() { Feel(HapticFeedbackConstants::VIRTUAL_KEY_RELEASE); }

private:
    static void Feel(HapticFeedbackConstants feedback);
};

class IOSTest final : public Corvane::Component {
    FIELDS(IOSTest, SELECTION, IMPACT_LIGHT, IMPACT_MEDIUM, IMPACT_HEAVY, IMPACT_RIGID, IMPACT_SOFT,
           NOTIFICATION_SUCCESS, NOTIFICATION_WARNING, NOTIFICATION_ERROR)
public:
    void SELECTION() { Vibrator::iOSVibrate(SelectionTypeFeedback::SELECTION); }

    void IMPACT_LIGHT() { Feel(ImpactTypeFeedback::IMPACT_LIGHT); }
    void IMPACT_MEDIUM() { Feel(ImpactTypeFeedback::IMPACT_MEDIUM); }
    void IMPACT_HEAVY() { Feel(ImpactTypeFeedback::IMPACT_HEAVY); }
    void IMPACT_RIGID() { Feel(ImpactTypeFeedback::IMPACT_RIGID); }
    void IMPACT_SOFT() { Feel(ImpactTypeFeedback::IMPACT_SOFT); }

    void NOTIFICATION_SUCCESS() { Vibrator::iOSVibrate(NotificationTypeFeedback::NOTIFICATION_SUCCESS); }
    void NOTIFICATION_WARNING() { Vibrator::iOSVibrate(NotificationTypeFeedback::NOTIFICATION_WARNING); }
    void NOTIFICATION_ERROR() { Vibrator::iOSVibrate(NotificationTypeFeedback::NOTIFICATION_ERROR); }

private:
    static void Feel(ImpactTypeFeedback impact) { Vibrator::iOSVibrate(impact, -1); } // as strong as the device likes
};

/// Puts a copy of the device's own panel below itself: on an iPhone that for iOS, anywhere else that for Android.
class Example final : public Corvane::Component {
    FIELDS(Example, IOS_GUI, Android_GUI)
public:
    Corvane::Ref<Corvane::SceneObject> IOS_GUI, Android_GUI;

protected:
    void Start() override;
};

} // namespace Orvel::Yumbalo::ImpulseVibrations
