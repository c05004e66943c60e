/*
 * Registers the folder's one asset class, which holds the attribution ids.
 */
#include "game/GameTypes.h"

#include "corvane/core/Register.h"
#include "game/app_flow/AttributionIdsData.h"

namespace Orvel::Yumbalo {

void RegisterAppFlowTypes() { Corvane::Register<AttributionIdsData>(); }

} // namespace Orvel::Yumbalo
