/*
 * Names the four loading classes of cross promotion to Corvane in a single call, as template
 * arguments and not as objects. Nothing is registered until RegisterLoadingTypes is called, and a
 * class added to the list must be declared by a header included above.
 */
#include "cross_promo/CrossPromoTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "cross_promo/config/AppBundleProvider.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/loading/CrossBundleLoader.h"
#include "cross_promo/loading/CrossBundleProvider.h"
#include "cross_promo/loading/CrossInAppLoader.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CPIconRemoteSettings.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/CrossPromoState.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::ToolKit::CrossPromotion {

void RegisterLoadingTypes() {
    Corvane::Register<CrossBundleLoader, CrossBundleProvider, CrossInAppLoader, CrossItemLoader>();
}

} // namespace Orvel::ToolKit::CrossPromotion
