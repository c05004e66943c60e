#pragma once
#include "corvane/core/Task.h"

#include <string>

namespace Orvel::ToolKit::DebugConsole {

struct RequestSender {
    /// Asks for the address, and logs in a later frame how that went: an error line for anything but the code 200.
    static Corvane::Task<> CheckConnection(std::string url, std::string caption);
};

} // namespace Orvel::ToolKit::DebugConsole
