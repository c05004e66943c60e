#include "game/audio/VibrationManager.h"

#include "corvane/app/Vibrator.h"

namespace Orvel::Yumbalo {

void VibrationManager::Vibrate(int milliseconds, int amplitude) const {
    if (vibrationActive) Corvane::Vibrator::Vibrate({milliseconds}, float(amplitude) / 255);
}

} // namespace Orvel::Yumbalo
