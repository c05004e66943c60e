/*
 * Passes a vibration on to the device only while the switch read last allows it.
 */
#include "game/audio/VibrationManager.h"

#include "game/audio/Vibrator.h"

namespace Orvel::Yumbalo {

void VibrationManager::Vibrate(int milliseconds, int amplitude) const {
    if (vibrationActive) ImpulseVibrations::Vibrator::AndroidVibrate(milliseconds, amplitude);
}

} // namespace Orvel::Yumbalo
