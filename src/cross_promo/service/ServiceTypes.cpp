#include "cross_promo/CrossPromoTypes.h"

#include "corvane/core/Register.h"
#include "cross_promo/service/InterConfigSettings.h"
#include "cross_promo/service/PromoSettings.h"
#include "cross_promo/service/ShowAtSession.h"

namespace Orvel::ToolKit::CrossPromotion {

void RegisterServiceTypes() { Corvane::Register<PromoSettings, InterConfigSettings, ShowAtSession>(); }

} // namespace Orvel::ToolKit::CrossPromotion
