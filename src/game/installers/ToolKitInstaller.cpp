#include "game/installers/ToolKitInstaller.h"

#include "foundation/threading/CorvaneDispatcher.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/SessionEventsListener.h"
#include "services/engine_services/CorvaneServicesLoader.h"
#include "services/logging/LoggerInject.h"
#include "services/reachability/NetworkService.h"
#include "services/remote_config/CloudRemoteConfigProvider.h"

namespace Orvel::Yumbalo {

using namespace ToolKit;
using Corvane::Container;

static void InstallLoggerBindings(Container& container, LogLevel minLogLevel) {
    auto logger = DiLogger(container);
    logger.BindReleaseFilter(minLogLevel).BindLogger().BindDebugConsoleFormatLog();
    if (minLogLevel == LogLevel::Debug) logger.BindFilter<AllowAllFilter>();
}

static void InstallConfigurationBindings(Container& container) {
    auto builder = Configuration::BindConfigurationSource(container).ConfigurePreferencesRemoteConfig();
    BindCloudRemoteProvider(builder);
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
    InstallConfigurationBindings(container);
    Network::BindNetworkService(container);
    InstallCorvaneServices(container);
}

} // namespace Orvel::Yumbalo
