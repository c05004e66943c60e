/*
 * Makes service types of cross-promotion known to Corvane's register, three in the first call and
 * four in the second. Nothing is registered here until RegisterServiceTypes() runs, and a type
 * that is in neither list isn't registered by it.
 */
#include "cross_promo/CrossPromoTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/AppStoreViewer.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/CrossPromoTrafficProvider.h"
#include "cross_promo/service/InterConfigSettings.h"
#include "cross_promo/service/ShowAtSession.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/app_config/UriUtilities.h"

namespace Orvel::ToolKit::CrossPromotion {

void RegisterServiceTypes() {
    Corvane::Register<AppStoreProxy, AppStoreViewer, PromoSettings>();
    Corvane::Register<DeepLinkContainer, InterConfigSettings, PromoTrafficInfo, ShowAtSession>();
}

} // namespace Orvel::ToolKit::CrossPromotion
