/*
 * Passes what a developer picks on a test panel to the vibrator, and places the panel that suits
 * the device.
 */
#include "game/haptics/HapticsPanels.h"

#include "corvane/scene/World.h"
#include "corvane/system/Device.h"

#include <cmath>

namespace Orvel::Yumbalo::ImpulseVibrations {

void AndroidTest::Vibrate() {
    Vibrator::AndroidVibrate(int(std::lrint(millisecondsSlider->Value())), int(std::lrint(amplitudeSlider->Value())));
}

void AndroidTest::Feel(HapticFeedbackConstants feedback) {
    // The flag asks Android to vibrate even where the user has turned touch feedback off in the
    // system settings.
    Vibrator::AndroidVibrate(feedback, HapticFeedbackConstants::FLAG_IGNORE_GLOBAL_SETTING);
}

void Example::Start() {
    const bool isIPhone = Corvane::ThisDevice().platform == Corvane::Platform::IPhone;
    Corvane::world->Copy(isIPhone ? *IOS_GUI : *Android_GUI, &GetTransform());
}

} // namespace Orvel::Yumbalo::ImpulseVibrations
