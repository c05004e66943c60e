/*
 * Fills the container with the app's settings and its brand. PrjSettings is loaded as an asset and
 * bound as it is, while a brand read from an asset is first copied into a plain object. Two
 * bindings are NonLazy because their constructors do the work: one gives the settings their brand,
 * the other hands both brands to AppConfig.
 */
#include "services/app_config/AppConfigInject.h"

#include "services/app_config/AppConfig.h"
#include "services/app_config/PrjSettings.h"
#include "services/app_config/UriUtilities.h"

namespace Orvel::ToolKit::App {

namespace {
/// The container injects components only.
struct AppSettingsInjector {
    AppSettingsInjector(Corvane::Ref<AppSettings> settings, IAppBrandConfig& brand) { settings->Construct(brand); }
};
} // namespace

AppConfigInject& AppConfigInject::BindPrjSettings() {
    Given(Get<PrjSettings>(std::string(PrjSettings::SubPath) + PrjSettings::AssetName));
    container.Bind<BrandHolder>();
    container.Bind<AppSceneManager>();
    return *this;
}

AppConfigInject& AppConfigInject::BindAppConfig() {
    container.Bind<UriUtilities>();
    container.Bind<OutdatedSystemInstaller>().To<Corvane::IInitializable>().ToSelf().NonLazy();
    return *this;
}

AppConfigInject& AppConfigInject::BindAppSettings(IAppSettings& instance) {
    // The injector is what calls Construct; with the instance alone, the settings would be bound
    // but have no brand.
    container.Bind<AppSettingsInjector>().NonLazy();
    return Given(instance);
}

// Copies, so that every brand is asked for as a plain service, and none as an asset.

AppConfigInject& AppConfigInject::BindBrandConfig(const std::string& address) {
    // Takes only the BrandData part of the asset. The lambda owns that copy, so the binding
    // doesn't depend on the asset afterwards. A bad address throws before anything is bound.
    const BrandData data = Get<BrandConfigAsset>(address);
    container.Bind<BrandData>().To<IAppBrandConfig>().FromFactory([data](const Corvane::Asker&) { return data; });
    return *this;
}

AppConfigInject& AppConfigInject::BindBrandConfigIos(const std::string& address) {
    const BrandDataIos data = Get<BrandConfigIosAsset>(address);
    container.Bind<BrandDataIos>().To<IAppBrandConfigIos>().FromFactory([data](const Corvane::Asker&) { return data; });
    return *this;
}

} // namespace Orvel::ToolKit::App
