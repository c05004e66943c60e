#pragma once
#include "ads/artboard/AdSdkProjectSettings.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"
#include "cross_promo/service/PromoSettings.h"
#include "services/app_config/AppSettings.h"
#include "services/logging/LogLevel.h"

namespace Orvel::Yumbalo {

/// Binds the services of the maker's toolkit, which live as long as the program.
struct ToolKitInstaller : Corvane::Asset {
    FIELDS(ToolKitInstaller, MinLogLevel, EnableDebugConsoleConfigProvider, EnableCrossPromoBundleFilter,
           EnablePromoStateFilter, EnableInAppBannerUsageFilter, EnableLoadingBundlesFilter,
           EnablePromoUsageLogAnimationFilter, EnableAppsCountriesStateLogFilter, AndroidAppSettings, IOSAppSettings,
           AndroidPromoSettings, IOSPromoSettings, AdSdkProjectSettings, AdSdkProjectSettingsIos)
    ToolKit::LogLevel MinLogLevel = ToolKit::LogLevel::Debug;
    bool EnableDebugConsoleConfigProvider = false; // a developer's overrides win over the server's values
    // Each silences one of the talkative loggers of cross-promotion.
    bool EnableCrossPromoBundleFilter = false, EnablePromoStateFilter = false, EnableInAppBannerUsageFilter = false,
         EnableLoadingBundlesFilter = false, EnablePromoUsageLogAnimationFilter = false,
         EnableAppsCountriesStateLogFilter = false;
    Corvane::Ref<ToolKit::App::AppSettings> AndroidAppSettings, IOSAppSettings;
    Corvane::Ref<ToolKit::CrossPromotion::PromoSettings> AndroidPromoSettings, IOSPromoSettings;
    Corvane::Ref<Template::Vizu::AdSdkProjectSettings> AdSdkProjectSettings,
        AdSdkProjectSettingsIos; // all read the first

    void InstallServices(Corvane::Container& container) const;
};

} // namespace Orvel::Yumbalo
