/*
 * Registers three types from ImpulseVibrations with Corvane in one call.
 */
#include "game/GameTypes.h"

#include "corvane/core/Register.h"
#include "game/haptics/HapticsPanels.h"

namespace Orvel::Yumbalo {

void RegisterHapticsTypes() {
    using namespace ImpulseVibrations;
    Corvane::Register<AndroidTest, IOSTest, Example>();
}

} // namespace Orvel::Yumbalo
