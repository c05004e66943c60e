#include "game/installers/ToolKitInstaller.h"

#include "foundation/threading/CorvaneDispatcher.h"
#include "services/app_config/AppConfigInject.h"
#include "services/app_config/ApplicationInstallInfo.h"
#include "services/app_state/AppStateInject.h"
#include "services/logging/LoggerInject.h"

namespace Orvel::Yumbalo {

static void InstallApplicationSettingsBindings(Corvane::Container& container, const ToolKitInstaller& settings) {
    using namespace ToolKit::App;
    const bool isIPhone = Corvane::ThisDevice().platform == Corvane::Platform::IPhone;
    DiAppConfig(container)
        .BindPrjSettings()
        .BindAppConfig()
        .BindBrandLumora()
        .BindBrandConfigIos<ConfigIosLumora>()
        .BindAppSettings(*(isIPhone ? settings.IOSAppSettings : settings.AndroidAppSettings));
}

static void InstallApplicationStateBindings(Corvane::Container& container) {
    ToolKit::App::DiAppState(container).BindAppState();
}

static void InstallSystemInfoServices(Corvane::Container& container) {
    ToolKit::App::DiApplicationInstallInfo(container).BindInstalledInfo();
}

void ToolKitInstaller::InstallServices(Corvane::Container& container) const {
    ToolKit::BindCorvaneDispatcher(container);
    auto logger = ToolKit::DiLogger(container);
    logger.BindReleaseFilter(MinLogLevel).BindLogger().BindDebugConsoleFormatLog();
    if (MinLogLevel == ToolKit::LogLevel::Debug) logger.BindFilter<ToolKit::AllowAllFilter>();
    InstallApplicationSettingsBindings(container, *this);
    InstallApplicationStateBindings(container);
    InstallSystemInfoServices(container);
}

} // namespace Orvel::Yumbalo
