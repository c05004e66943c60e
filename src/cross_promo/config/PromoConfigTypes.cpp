/*
 * Registers the record types of the cross promotion configs with the engine in a single call,
 * which must list a type for it to be registered here.
 */
#include "corvane/core/Register.h"
#include "cross_promo/CrossPromoTypes.h"
#include "cross_promo/config/AppTransferBundlesConfig.h"
#include "cross_promo/config/AppTransferConfig.h"
#include "cross_promo/config/AppsCountriesState.h"
#include "cross_promo/config/CrossPromoConfig.h"

namespace Orvel::ToolKit {

void CrossPromotion::RegisterPromoConfigTypes() {
    Corvane::Register<AppsIdentifiersState, AppsCountriesState, CrossPromoConfig, BundlesConfig, AppTransferConfig,
                      AppTransferBundlesConfig>();
}

} // namespace Orvel::ToolKit
