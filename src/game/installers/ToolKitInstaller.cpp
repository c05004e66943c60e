/*
 * Binds the toolkit's services, mostly through builders that each cover one area, such as logging,
 * analytics, cross-promotion or ads. The platform decides which app and promo settings are used,
 * and the asset's flags decide about log filters and the debug source of options. Where the
 * toolkit expects a class from the game, such as the ad status or the country analyzer, the game's
 * own is bound here.
 */
#include "game/installers/ToolKitInstaller.h"

#include "ads/network/AdSdkInject.h"
#include "ads/service/AdServiceBuilder.h"
#include "cross_promo/config/AppsIdentifiersInject.h"
#include "cross_promo/service/CrossPromotionInject.h"
#include "cross_promo/service/LoggerFilterInject.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "framework/vizu_services/ParentalGateButtonFactory.h"
#include "game/ads_glue/AdSdkDisplayOptions.h"
#include "game/ads_glue/AdServiceStatus.h"
#include "game/analytics/NullAttributionToolKitInitialize.h"
#include "game/analytics/NullCountryAnalyzer.h"
#include "media/effects/GuiInject.h"
#include "media/input/LegacyInputWirebox.h"
#include "menus/kit/StandardMenusInject.h"
#include "services/analytics/AnalyticsInject.h"
#include "services/app_config/AppConfigInject.h"
#include "services/app_config/ApplicationInstallInfo.h"
#include "services/app_state/AppStateInject.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/SessionEventsListener.h"
#include "services/debug_tools/remote_prefs/DebugRemoteClient.h"
#include "services/engine_services/CorvaneServicesLoader.h"
#include "services/logging/LoggerInject.h"
#include "services/prefs/ShareServices.h"
#include "services/reachability/NetworkService.h"
#include "services/remote_config/CloudRemoteConfigProvider.h"
#include "services/versions/VersionCollector.h"
#include "storage/StorageServicesInject.h"

namespace Orvel::Yumbalo {

using namespace ToolKit;
using Corvane::Container;

// Only the settings of the running platform are dereferenced. A missing reference for the other
// platform therefore shows up only on that platform, whereas AdSdkProjectSettings is needed on
// both.
void ToolKitInstaller::InstallServices(Container& container) const {
    // Whatever isn't an iPhone takes the Android settings below, so a further platform would need
    // its own case.
    const bool isIPhone = Corvane::ThisDevice().platform == Corvane::Platform::IPhone;

    BindCorvaneDispatcher(container);

    auto logger = DiLogger(container);
    logger.BindReleaseFilter(MinLogLevel).BindLogger().BindDebugConsoleFormatLog();
    // This filter is added at exactly the Debug level, which is also the field's default; at other
    // levels only the release filter is bound.
    if (MinLogLevel == LogLevel::Debug) logger.BindFilter<AllowAllFilter>();

    // The cloud, and the options that its server sends.
    Cloud::BindCloudService(container);
    Cloud::BindCloudSessionListener(container);
    // The builder is kept because the debug and cloud providers are both added to it.
    auto options = Configuration::BindConfigurationSource(container).ConfigurePreferencesRemoteConfig();
    // Added ahead of the cloud provider. Whoever changes this order should check that a
    // developer's overrides still win.
    if (EnableDebugConsoleConfigProvider) DebugConsole::BindDebugRemoteProvider(options, "cloud_remote_state");
    BindCloudRemoteProvider(options);
    Prefs::DiSharePreferences(container).BindSharedPrefs();

    Analytics::BindSomeAnalytics(container);
    // The game's own class fills the toolkit's interface for starting attribution, and can also be
    // asked for by its class. NullCountryAnalyzer below fills another interface in the same way.
    container.Bind<NullAttributionToolKitInitialize>().To<Analytics::IAttributionAnalyticsInitialize>().ToSelf();
    Analytics::DiAnalytics(container)
        .BindOrvelAnalyticsId()
        .BindSimulated()
        .BindCloudAnalytics()
        .BindFirstOpenTime()
        .BindFirsOpen();

    // The maker's other games.
    CrossPromotion::DiCrossPromotion(container).BindCrossPromotion().BindPromosettings(
        isIPhone ? *IOSPromoSettings : *AndroidPromoSettings);
    // Six flags of type bool go in by position, so two that are swapped would still compile. Their
    // order is that of the fields in the header.
    CrossPromotion::DiCLoggerFilter(container).BindCrossPromoLogFilters(
        EnableCrossPromoBundleFilter, EnablePromoStateFilter, EnableInAppBannerUsageFilter, EnableLoadingBundlesFilter,
        EnablePromoUsageLogAnimationFilter, EnableAppsCountriesStateLogFilter);

    // Menus for parents.
    Effects::DiGui(container).BindGui();
    StandardMenus::DiStandardMenus(container).BindStandardMenus().UseCanvasUI();
    container.Bind<Template::Vizu::ParentalGateButtonFactory>();

    // The app itself: its settings, brand and state.
    App::DiAppConfig(container)
        .BindPrjSettings()
        .BindAppConfig()
        .BindBrandLumora()
        .BindBrandConfigIos<App::ConfigIosLumora>()
        .BindAppSettings(isIPhone ? *IOSAppSettings : *AndroidAppSettings);
    CrossPromotion::BindAppsIdentifiers(container);
    App::DiAppState(container).BindAppState();

    Network::BindNetworkService(container);
    auto ads = Ads::DiAdService(container);
    // The status and the display options are the game's classes, given to the toolkit's ad service
    // as types.
    ads.BindAdService().RegisterAdServiceStatus<AdServiceStatus>().RegisterDisplayOptions<AdSdkDisplayOptions>();
    // The identifiers go to the ad network and the settings to the ad service, both out of one
    // asset.
    Ads::BindAdNetwork(ads, AdSdkProjectSettings->DefaultIds).ConfigureAdService(AdSdkProjectSettings->Settings);
    Storage::DiStorageServices(container).BindAllServices();

    LegacyInput::DiLegacyInput(container).BindLegacyInputInstaller();
    App::DiApplicationInstallInfo(container).BindInstalledInfo();
    PackagesVersionsCollector::BindVersionsRuntimeLog(container);
    container.Bind<NullCountryAnalyzer>().To<Analytics::ICountryAnalyzer>();
    EngineServices::DiCorvaneServices(container).BindState(
        {.ProductionEnvironmentName = "production", .DevelopmentsEnvironmentName = "production"});
}

} // namespace Orvel::Yumbalo
