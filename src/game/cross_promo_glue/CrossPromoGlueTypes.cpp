#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/cross_promo_glue/CrossPromoData.h"

namespace Orvel::Yumbalo {

void RegisterCrossPromoGlueTypes() { Corvane::Register<CrossPromoData>(); }

} // namespace Orvel::Yumbalo
