/*
 * Registers MeetingFlowConfig, the type of the server's meeting configuration, with Corvane.
 */
#include "game/GameTypes.h"

#include "corvane/core/Register.h"
#include "game/meeting/MeetingFlowConfig.h"

namespace Orvel::Yumbalo {

void RegisterMeetingTypes() { Corvane::Register<MeetingFlowConfig>(); }

} // namespace Orvel::Yumbalo
