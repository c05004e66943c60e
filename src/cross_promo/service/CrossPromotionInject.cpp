/*
 * Registers the services of cross-promotion in the container that the caller gave. Each method
 * returns the same object, so calls can be chained. BindCrossPromotion doesn't bind PromoSettings,
 * though CrossPromoState takes them in its constructor, so one of the BindPromosettings calls
 * belongs to every set-up. The app-transfer banner is bound apart, for apps that want it.
 */
#include "cross_promo/service/CrossPromotionInject.h"

#include "corvane/assets/Assets.h"
#include "cross_promo/app_transfer/IAppTransfer.h"
#include "cross_promo/config/AppAvailabilityService.h"
#include "cross_promo/config/AppBundleProvider.h"
#include "cross_promo/config/AppsCountriesStateProvider.h"
#include "cross_promo/config/CrossPromoConfigCache.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/loading/CrossBundleProvider.h"
#include "cross_promo/loading/CrossInAppLoader.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/BrandMarketingCampainProviderId.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CPIconRemoteSettings.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/CrossPromoLoader.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/CrossPromoTrafficProvider.h"
#include "cross_promo/views/gallery/BannerGallery.h"

namespace Orvel::ToolKit::CrossPromotion {

CrossPromotionInject& CrossPromotionInject::BindCrossPromotion() {
    container.Bind<CPRemoteSettings>();
    container.Bind<CPAnimRemoteSettings>();
    container.Bind<CPIconRemoteSettings>();

    // These five are components, each made under the name given here, unlike the plain objects
    // around them.
    container.Bind<CrossBundleProvider>().FromNewComponent("CrossBundleProvider");
    container.Bind<CrossItemLoader>().FromNewComponent("CrossItemLoader");
    container.Bind<CrossInAppLoader>().FromNewComponent("CrossInAppLoader");
    container.Bind<AppStoreProxy>().FromNewComponent("AppStoreProxy");
    container.Bind<BannerGallery>().FromNewComponent("BannerGallery");

    container.Bind<CrossPromoConfigCache>();
    container.Bind<AppsCountriesStateProvider>();
    // The only binding marked PerUse, so don't keep state in it that several users should share.
    container.Bind<AppAvailabilityService>().PerUse();
    container.Bind<CrossPromoConfigProvider>();
    container.Bind<AppBundleProvider>();

    container.Bind<CrossPromoEvents>();
    // Its constructor subscribes to the remote state, so Initialized can't become true before
    // something has asked for this object.
    container.Bind<CrossPromoState>();
    // Bound under the interface and under its own type, so it can be asked for by either.
    container.Bind<CrossPromoLoader>().To<ICrossPromoLoader>().ToSelf();
    container.Bind<BrandMarketingCampainProviderId>();
    container.Bind<CrossPromoTrafficProvider>();
    return *this;
}

CrossPromotionInject& CrossPromotionInject::BindPromosettings(PromoSettings& settings) {
    // Hands over an object that the caller has already made, instead of letting the container
    // build one.
    container.Bind<PromoSettings>().FromInstance(settings);
    return *this;
}

CrossPromotionInject& CrossPromotionInject::BindPromosettings(const std::string& assetPath) {
    // The asset is fetched here and now, not at first use, so a wrong path shows itself during
    // set-up.
    return BindPromosettings(Corvane::Assets::Get<PromoSettings>(assetPath));
}

CrossPromotionInject& CrossPromotionInject::BindAppTransfer() {
    container.Bind<AppTransfer::BundleLoader>().FromNewComponent("AppTransfer_BundleLoader");
    container.Bind<AppTransfer::IAppTransfer>();
    return *this;
}

} // namespace Orvel::ToolKit::CrossPromotion
