/*
 * Makes the component types of the cross promotion known to the engine in one call, and separately
 * names those that may occur in bundles.
 */
#include "cross_promo/CrossPromoTypes.h"

#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/BannerTextLangAdaptator.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/ICrossPromoLoader.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/DrawPromoBounds.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "cross_promo/views/ReApplyShadersBehaviour.h"

namespace Orvel::ToolKit::CrossPromotion {

void RegisterViewTypes() {
    using Corvane::Register;
    Register<PromoIconOriginal, PromoBannerOriginal, PromoIconCopy, PromoAnimationBehaviour>();
    Register<OpenUIViewPromo, OpenAppLinkButton, BannerTextLangAdaptator, DrawPromoBounds, ReApplyShadersBehaviour>();
    // The narrower list: both types are registered above as well, while the other seven registered
    // there get no such allowance.
    Corvane::AllowInBundles<PromoAnimationBehaviour, BannerTextLangAdaptator>();
}

} // namespace Orvel::ToolKit::CrossPromotion
