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

static void InstallVizuCorvaneBindings(Container& container) { BindCorvaneDispatcher(container); }

static void InstallLoggerBindings(Container& container, LogLevel minLogLevel) {
    auto logger = DiLogger(container);
    logger.BindReleaseFilter(minLogLevel).BindLogger().BindDebugConsoleFormatLog();
    if (minLogLevel == LogLevel::Debug) logger.BindFilter<AllowAllFilter>();
}

static void InstallConfigurationBindings(Container& container, bool withOverrides) {
    auto builder = Configuration::BindConfigurationSource(container).ConfigurePreferencesRemoteConfig();
    if (withOverrides) DebugConsole::BindDebugRemoteProvider(builder, "cloud_remote_state");
    BindCloudRemoteProvider(builder);
    Prefs::DiSharePreferences(container).BindSharedPrefs();
}

static void InstallAnalyticsBindings(Container& container) {
    Analytics::BindSomeAnalytics(container);
    container.Bind<NullAttributionToolKitInitialize>().To<Analytics::IAttributionAnalyticsInitialize>().ToSelf();
    auto analytics = Analytics::DiAnalytics(container);
    analytics.BindOrvelAnalyticsId().BindSimulated().BindCloudAnalytics().BindFirstOpenTime().BindFirsOpen();
}

static bool IsIPhone() { return Corvane::ThisDevice().platform == Corvane::Platform::IPhone; }

static void InstallCrossPromoBindings(Container& container, const ToolKitInstaller& settings) {
    CrossPromotion::DiCrossPromotion(container).BindCrossPromotion().BindPromosettings(
        *(IsIPhone() ? settings.IOSPromoSettings : settings.AndroidPromoSettings));
    CrossPromotion::DiCLoggerFilter(container).BindCrossPromoLogFilters(
        settings.EnableCrossPromoBundleFilter, settings.EnablePromoStateFilter, settings.EnableInAppBannerUsageFilter,
        settings.EnableLoadingBundlesFilter, settings.EnablePromoUsageLogAnimationFilter,
        settings.EnableAppsCountriesStateLogFilter);
}

static void InstallUiComponentsBindings(Container& container) {
    Effects::DiGui(container).BindGui();
    StandardMenus::DiStandardMenus(container).BindStandardMenus().UseCanvasUI();
    container.Bind<Template::Vizu::ParentalGateButtonFactory>();
}

static void InstallApplicationSettingsBindings(Container& container, const ToolKitInstaller& settings) {
    App::DiAppConfig(container)
        .BindPrjSettings()
        .BindAppConfig()
        .BindBrandLumora()
        .BindBrandConfigIos<App::ConfigIosLumora>()
        .BindAppSettings(*(IsIPhone() ? settings.IOSAppSettings : settings.AndroidAppSettings));
    CrossPromotion::BindAppsIdentifiers(container);
}

static void InstallApplicationStateBindings(Container& container) { App::DiAppState(container).BindAppState(); }

static void InstallAdvertisementServices(Container& container, const Template::Vizu::AdSdkProjectSettings& defaults) {
    auto ads = Ads::DiAdService(container);
    ads.BindAdService().RegisterAdServiceStatus<AdServiceStatus>().RegisterDisplayOptions<AdSdkDisplayOptions>();
    Ads::BindAdNetwork(ads, defaults.DefaultIds).ConfigureAdService(defaults.Settings);
}

static void InstallStorageServices(Container& container) { Storage::DiStorageServices(container).BindAllServices(); }

static void InstallInputSystem(Container& container) {
    LegacyInput::DiLegacyInput(container).BindLegacyInputInstaller();
}

static void InstallSystemInfoServices(Container& container) {
    App::DiApplicationInstallInfo(container).BindInstalledInfo();
}

static void InstallPackagesVersionsRuntimeLog(Container& container) {
    PackagesVersionsCollector::BindVersionsRuntimeLog(container);
}

static void InstallCountryAnalyzer(Container& container) {
    container.Bind<NullCountryAnalyzer>().To<Analytics::ICountryAnalyzer>();
}

static void InstallCorvaneServices(Container& container) {
    EngineServices::DiCorvaneServices(container).BindState(
        {.ProductionEnvironmentName = "production", .DevelopmentsEnvironmentName = "production"});
}

void ToolKitInstaller::InstallServices(Container& container) const {
    InstallVizuCorvaneBindings(container);
    InstallLoggerBindings(container, MinLogLevel);
    Cloud::BindCloudService(container);
    Cloud::BindCloudSessionListener(container);
    InstallConfigurationBindings(container, EnableDebugConsoleConfigProvider);
    InstallAnalyticsBindings(container);
    InstallCrossPromoBindings(container, *this);
    InstallUiComponentsBindings(container);
    InstallApplicationSettingsBindings(container, *this);
    InstallApplicationStateBindings(container);
    Network::BindNetworkService(container);
    InstallAdvertisementServices(container, *AdSdkProjectSettings);
    InstallStorageServices(container);
    InstallInputSystem(container);
    InstallSystemInfoServices(container);
    InstallPackagesVersionsRuntimeLog(container);
    InstallCountryAnalyzer(container);
    InstallCorvaneServices(container);
}

} // namespace Orvel::Yumbalo
