/*
 * Turns requests for vibration into calls of the engine's vibrator, after asking what the device
 * is. Both forms of AndroidVibrate do nothing off Android or on a television, and the one with an
 * amplitude also needs a minimum level.
 */
#include "game/audio/Vibrator.h"

#include "corvane/app/Vibrator.h"
#include "corvane/system/Device.h"

#include <algorithm>

namespace Orvel::Yumbalo::ImpulseVibrations::Vibrator {

using Corvane::ThisDevice;

constexpr int FirstLevelWithAmplitudes = 26;

static bool IsAndroid() { return ThisDevice().platform == Corvane::Platform::Android; }

bool IsHapticEngineSupported() { return IsAndroid() && !ThisDevice().isTelevision; }

int GetAndroidSDKLevel() { return IsAndroid() ? ThisDevice().apiLevel : -1; }

void CorvaneVibrate() { Corvane::Vibrator::Vibrate({400}); }

void AndroidVibrate(int milliseconds, int amplitude) {
    if (!IsHapticEngineSupported() || GetAndroidSDKLevel() < FirstLevelWithAmplitudes) return;
    // Brings the amplitude to a share of 1: 96 gives about 0.38, and 300 is cut to 255 and gives
    // 1. A negative one is passed as 1.
    Corvane::Vibrator::Vibrate({milliseconds}, amplitude < 0 ? 1 : float(std::min(amplitude, 255)) / 255);
}

// The second argument is ignored. LONG_PRESS and REJECT have patterns of their own, and all other
// kinds share the last one.
bool AndroidVibrate(HapticFeedbackConstants feedbackConstant, HapticFeedbackConstants) {
    if (!IsHapticEngineSupported()) return false;
    if (feedbackConstant == HapticFeedbackConstants::LONG_PRESS)
        Corvane::Vibrator::Vibrate({60});
    else if (feedbackConstant == HapticFeedbackConstants::REJECT)
        Corvane::Vibrator::Vibrate({30, 60, 30});
    else
        Corvane::Vibrator::Vibrate({20}, 0.5f);
    return true;
}

} // namespace Orvel::Yumbalo::ImpulseVibrations::Vibrator
