#pragma once
#include "services/debug_tools/console/Console.h"

namespace Orvel::ToolKit::DebugConsole {

/// Fills a console's menu "Tools": preferences, versions, remote values and their overrides, connections.
void AddTools(Console& console);

} // namespace Orvel::ToolKit::DebugConsole
