#pragma once

/// The device's vibrator and its ready-made feedback, whatever the settings say. The game itself vibrates through
/// VibrationManager.
namespace Orvel::Yumbalo::ImpulseVibrations {

/// Kinds of touches as Android numbers them, and flags for those who have switched such feedback off.
enum class HapticFeedbackConstants {
    LONG_PRESS = 0,
    VIRTUAL_KEY = 1,
    KEYBOARD_TAP = 3,
    KEYBOARD_PRESS = 3,
    CLOCK_TICK = 4,
    CONTEXT_CLICK = 6,
    KEYBOARD_RELEASE = 7,
    VIRTUAL_KEY_RELEASE = 8,
    TEXT_HANDLE_MOVE = 9,
    GESTURE_START = 12,
    GESTURE_END = 13,
    CONFIRM = 16,
    REJECT = 17,

    FLAG_IGNORE_VIEW_SETTING = 1,
    FLAG_IGNORE_GLOBAL_SETTING = 2
};

enum class ImpactTypeFeedback {
    IMPACT_LIGHT = 0,
    IMPACT_MEDIUM = 1,
    IMPACT_HEAVY = 2,
    IMPACT_SOFT = 3,
    IMPACT_RIGID = 4
};
enum class NotificationTypeFeedback { NOTIFICATION_SUCCESS = 0, NOTIFICATION_WARNING = 1, NOTIFICATION_ERROR = 2 };
enum class SelectionTypeFeedback { SELECTION = 1 };

namespace Vibrator {

/// Whether this is an Android device with a vibrator; a television has none.
bool IsHapticEngineSupported();
/// The version of Android; -1 on any other system.
int GetAndroidSDKLevel();

/// As long and as strong as the device does by itself.
void CorvaneVibrate();
/// Amplitudes go from 1 to 255, and a negative one is the device's own. More counts as 255. Nothing happens
/// without a vibrator, or before level 26.
void AndroidVibrate(int milliseconds, int amplitude);
/// What this kind of touch feels like. False if the device can't do it.
bool AndroidVibrate(HapticFeedbackConstants feedbackConstant, HapticFeedbackConstants flag);

// Only iOS devices can do these; here nothing happens.
inline void iOSVibrate(SelectionTypeFeedback) {}
inline void iOSVibrate(ImpactTypeFeedback, float /*intensity*/) {}
inline void iOSVibrate(NotificationTypeFeedback) {}

} // namespace Vibrator

} // namespace Orvel::Yumbalo::ImpulseVibrations
