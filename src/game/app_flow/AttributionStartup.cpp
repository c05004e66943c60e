/*
 * Identifies the user and the app to the attribution service, then starts it.
 */
#include "game/app_flow/AttributionStartup.h"

#include "services/logging/LogFactory.h"

namespace Orvel::Yumbalo {

using namespace Template::Vizu;

Corvane::Task<StartupResult> AttributionStartup::Startup() {
    const std::string id = analyticsId.AnalyticsId();
    // Set before Start, so that the service knows the id from the beginning.
    service.SetCustomerUserId(id);
    service.Initialize(data->DevKey, settings->appInfo.BundleIdentifier());
    service.Start();

    ToolKit::ILog& log = ToolKit::LogFactory::CreateFor<AttributionStartup>();
    log.Info("Attribution: OrvelID = {0}", id);
    log.Info("Attribution: AppID = {0}", settings->appInfo.AppId());
    // Nothing here is awaited: the state says that Start was called.
    state = StartupState::Startuped;
    co_return StartupResult{state};
}

} // namespace Orvel::Yumbalo
