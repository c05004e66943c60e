#pragma once
#include "corvane/core/Owned.h"
#include "cross_promo/config/AppAvailabilityService.h"
#include "cross_promo/config/AppTransferBundlesConfig.h"
#include "cross_promo/config/AppTransferConfig.h"
#include "cross_promo/config/ConfigUpdater.h"
#include "cross_promo/config/CrossPromoConfig.h"
#include "cross_promo/config/CrossPromoConfigCache.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Has the four promotion files, from the data folder or as they were shipped, and keeps them at the versions that
/// remote configuration announces. Main thread only.
class CrossPromoConfigProvider {
public:
    CrossPromoConfigProvider(Storage::IFileLoader& fileLoader, Configuration::IRemoteConfiguration& remoteConfig,
                             Corvane::Ref<App::IAppSettings> appSettings,
                             Corvane::Owned<AppAvailabilityService> appAvailability,
                             AppsIdentifiersController& appsIdentifiers, CPRemoteSettings& remoteSettings,
                             CrossPromoConfigCache& cache);

    // A later frame may replace each of these, so don't keep them. The promotion state goes on with the bundles that
    // were there when it came.
    CrossPromoConfig& PromoConfig() { return *promoConfig; }
    const CrossPromotion::BundlesConfig& BundlesConfig() const { return *bundlesConfig; }
    const CrossPromotion::AppTransferConfig& AppTransferConfig() const { return *transferConfig; }
    const CrossPromotion::AppTransferBundlesConfig& AppTransferBundlesConfig() const { return *transferBundlesConfig; }

    /// For the event of who opens store pages: that app comes up less often from now on.
    void OnStoreOpened(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language);

private:
    void UsePromoConfig(const std::shared_ptr<CrossPromoConfig>& record);
    void UseBundles(const std::shared_ptr<CrossPromotion::BundlesConfig>& record);
    void UseTransferConfig(const std::shared_ptr<CrossPromotion::AppTransferConfig>& record);
    void UseTransferBundles(const std::shared_ptr<CrossPromotion::AppTransferBundlesConfig>& record);

    Corvane::Owned<AppAvailabilityService> appAvailability;
    AppsIdentifiersController& appsIdentifiers;
    CPRemoteSettings& remoteSettings;
    CrossPromoConfigCache& cache;

    std::shared_ptr<CrossPromoConfig> promoConfig;
    std::shared_ptr<CrossPromotion::BundlesConfig> bundlesConfig;
    std::shared_ptr<CrossPromotion::AppTransferConfig> transferConfig;
    std::shared_ptr<CrossPromotion::AppTransferBundlesConfig> transferBundlesConfig;

    ConfigUpdater<CrossPromoConfig> promoUpdater;
    ConfigUpdater<CrossPromotion::BundlesConfig> bundlesUpdater;
    ConfigUpdater<CrossPromotion::AppTransferConfig> transferUpdater;
    ConfigUpdater<CrossPromotion::AppTransferBundlesConfig> transferBundlesUpdater;
};

} // namespace Orvel::ToolKit::CrossPromotion
