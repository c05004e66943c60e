#pragma once
#include "corvane/core/Arguments.h"
#include "foundation/services/ServiceStateChangeToken.h"

namespace Orvel::ToolKit::Configuration {

/// Becomes true when the remote configuration is initialized, whether the server has answered or failed. A service that
/// has something to do then takes it as an argument of its constructor.
using RemoteState = Corvane::Named<"preferences_remote_state", IServiceStateChangeToken<bool>>;

} // namespace Orvel::ToolKit::Configuration
