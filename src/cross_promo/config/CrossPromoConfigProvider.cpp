/*
 * Loads the four stored promotion records, gives them the services they need, and replaces them as
 * the updaters deliver newer ones. Stored and downloaded records go through the same Use methods,
 * so both are prepared alike. The promotion state takes the bundles that are current when it
 * arrives, which makes the order of loading matter.
 */
#include "cross_promo/config/CrossPromoConfigProvider.h"

#include "cross_promo/service/CPRemoteSettings.h"

namespace Orvel::ToolKit::CrossPromotion {

static constexpr UserType user = UserType::NotPaying; // this app sells nothing

CrossPromoConfigProvider::CrossPromoConfigProvider(Storage::IFileLoader& fileLoader,
                                                   Configuration::IRemoteConfiguration& remoteConfig,
                                                   Corvane::Ref<App::IAppSettings> appSettings,
                                                   Corvane::Owned<AppAvailabilityService> appAvailability,
                                                   AppsIdentifiersController& appsIdentifiers,
                                                   CPRemoteSettings& remoteSettings, CrossPromoConfigCache& cache)
    : appAvailability(std::move(appAvailability)),
      appsIdentifiers(appsIdentifiers),
      remoteSettings(remoteSettings),
      cache(cache),
      promoUpdater(fileLoader, remoteConfig, appSettings),
      bundlesUpdater(fileLoader, remoteConfig, appSettings),
      transferUpdater(fileLoader, remoteConfig, appSettings),
      transferBundlesUpdater(fileLoader, remoteConfig, appSettings) {
    // The bundles go first, because UsePromoConfig hands bundlesConfig to the promotion state,
    // which would otherwise keep a null pointer and dereference it at the first lookup.
    UseBundles(BundlesConfig::CreateFromSavedData());
    UsePromoConfig(CrossPromoConfig::CreateFromSavedData());
    UseTransferConfig(AppTransferConfig::CreateFromSavedData());
    UseTransferBundles(AppTransferBundlesConfig::CreateFromSavedData());

    // Each updater gets its listener before Run, which may check the version at once. Run in turn
    // needs the record loaded above, for the version to compare with.
    promoUpdater.Updated.Add(this, &CrossPromoConfigProvider::UsePromoConfig);
    promoUpdater.Run(*promoConfig, CPRemoteSettings::ConfigVersionKey);
    bundlesUpdater.Updated.Add(this, &CrossPromoConfigProvider::UseBundles);
    bundlesUpdater.Run(*bundlesConfig, CPRemoteSettings::BundleConfigVersionKey);
    transferUpdater.Updated.Add(this, &CrossPromoConfigProvider::UseTransferConfig);
    transferUpdater.Run(*transferConfig, CPRemoteSettings::InterConfigVersionKey);
    transferBundlesUpdater.Updated.Add(this, &CrossPromoConfigProvider::UseTransferBundles);
    transferBundlesUpdater.Run(*transferBundlesConfig, CPRemoteSettings::BundleInterConfigVersionKey);
}

void CrossPromoConfigProvider::UsePromoConfig(const std::shared_ptr<CrossPromoConfig>& record) {
    // The state is prepared before it is published, so PromoConfig doesn't give out one without
    // services. The cache isn't cleared here: languages answered before keep their lists until
    // they are cleared.
    record->Initialize(user, bundlesConfig, remoteSettings, *appAvailability, cache);
    promoConfig = record;
}

void CrossPromoConfigProvider::UseBundles(const std::shared_ptr<CrossPromotion::BundlesConfig>& record) {
    bundlesConfig = record;
}

void CrossPromoConfigProvider::UseTransferConfig(const std::shared_ptr<CrossPromotion::AppTransferConfig>& record) {
    record->Initialize(user, remoteSettings, appsIdentifiers);
    transferConfig = record;
}

void CrossPromoConfigProvider::UseTransferBundles(
    const std::shared_ptr<CrossPromotion::AppTransferBundlesConfig>& record) {
    record->Initialize(*appAvailability, appsIdentifiers);
    transferBundlesConfig = record;
}

void CrossPromoConfigProvider::OnStoreOpened(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language) {
    // The record in use now is changed and saved, even if the list on screen was cached from a
    // former one.
    promoConfig->PickUpPromos(appIdentifier, language);
}

} // namespace Orvel::ToolKit::CrossPromotion
