#pragma once
#include "ads/artboard/AdSdkProjectSettings.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"
#include "services/app_config/AppSettings.h"
#include "services/logging/LogLevel.h"

namespace Orvel::Yumbalo {

/// Binds the services of the maker's toolkit, which live as long as the program.
struct ToolKitInstaller : Corvane::Asset {
    FIELDS(ToolKitInstaller, MinLogLevel, EnableDebugConsoleConfigProvider, AndroidAppSettings, IOSAppSettings,
           AdSdkProjectSettings, AdSdkProjectSettingsIos)
    ToolKit::LogLevel MinLogLevel = ToolKit::LogLevel::Debug;
    bool EnableDebugConsoleConfigProvider = false; // a developer's overrides win over the server's values
    Corvane::Ref<ToolKit::App::AppSettings> AndroidAppSettings, IOSAppSettings;
    Corvane::Ref<Template::Vizu::AdSdkProjectSettings> AdSdkProjectSettings,
        AdSdkProjectSettingsIos; // all read the first

    void InstallServices(Corvane::Container& container) const;
};

} // namespace Orvel::Yumbalo
