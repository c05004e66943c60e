/*
 * Registers LogButtonColor and LogButtonPosition with the engine in one call, which takes effect
 * once RegisterDebugToolsTypes runs.
 */
#include "services/ServicesTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "services/debug_tools/log_button/LogButtonColor.h"
#include "services/debug_tools/log_button/LogButtonPosition.h"

namespace Orvel::ToolKit {

void RegisterDebugToolsTypes() { Corvane::Register<DebugConsole::LogButtonColor, DebugConsole::LogButtonPosition>(); }

} // namespace Orvel::ToolKit
