#include "game/installers/ToolKitInstaller.h"

#include "foundation/threading/CorvaneDispatcher.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/SessionEventsListener.h"
#include "services/debug_tools/remote_prefs/DebugRemoteClient.h"
#include "services/engine_services/CorvaneServicesLoader.h"
#include "services/logging/LoggerInject.h"
#include "services/reachability/NetworkService.h"
#include "services/remote_config/CloudRemoteConfigProvider.h"
#include "services/versions/VersionCollector.h"

namespace Orvel::Yumbalo {

using namespace ToolKit;
using Corvane::Container;

static void InstallLoggerBindings(Container& container, LogLevel minLogLevel) {
    auto logger = DiLogger(container);
    logger.BindReleaseFilter(minLogLevel).BindLogger().BindDebugConsoleFormatLog();
    if (minLogLevel == LogLevel::Debug) logger.BindFilter<AllowAllFilter>();
}

static void InstallConfigurationBindings(Container& container, bool withOverrides) {
    auto builder = Configuration::BindConfigurationSource(container).ConfigurePreferencesRemoteConfig();
    if (withOverrides) DebugConsole::BindDebugRemoteProvider(builder, "cloud_remote_state");
    BindCloudRemoteProvider(builder);
}

static void InstallPackagesVersionsRuntimeLog(Container& container) {
    PackagesVersionsCollector::BindVersionsRuntimeLog(container);
}

static void InstallCorvaneServices(Container& container) {
    EngineServices::DiCorvaneServices(container).BindState(
        {.ProductionEnvironmentName = "production", .DevelopmentsEnvironmentName = "production"});
}

void ToolKitInstaller::InstallServices(Container& container) const {
    BindCorvaneDispatcher(container);
    InstallLoggerBindings(container, MinLogLevel);
    Cloud::BindCloudService(container);
    Cloud::BindCloudSessionListener(container);
    InstallConfigurationBindings(container, EnableDebugConsoleConfigProvider);
    Network::BindNetworkService(container);
    InstallPackagesVersionsRuntimeLog(container);
    InstallCorvaneServices(container);
}

} // namespace Orvel::Yumbalo
