/*
 * Registers this folder's three components and BannerList, the struct that the tracker keeps as
 * JSON in the preferences.
 */
#include "cross_promo/CrossPromoTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "cross_promo/app_transfer/BannerEventHandler.h"

namespace Orvel::ToolKit::CrossPromotion {

void RegisterAppTransferTypes() {
    using namespace AppTransfer;
    Corvane::Register<AppTransferBanner, BannerEventHandler, BannerList, BundleLoader>();
}

} // namespace Orvel::ToolKit::CrossPromotion
