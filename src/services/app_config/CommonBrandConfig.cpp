/*
 * Asks the remote configuration for a brand text under "apc" and the action; the empty default
 * makes a missing value yield to the built-in text just as an empty one does.
 */
#include "services/app_config/CommonBrandConfig.h"

#include "foundation/text/StringExtensions.h"
#include "services/remote_config/IRemoteConfiguration.h"

namespace Orvel::ToolKit::App {

std::string BaseConfig::Get(std::string_view action, std::string_view builtIn) const {
    return Or(remote.GetString(ZtkAnalyticsKey("apc", action).SetStore(), ""), builtIn);
}

} // namespace Orvel::ToolKit::App
