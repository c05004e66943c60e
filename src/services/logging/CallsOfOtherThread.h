#pragma once
#include "services/logging/LogLevel.h"

#include <string>

namespace Orvel::ToolKit {

/// For a warning or an error from another thread than the main one: the functions that led to it, each on a new line,
/// the one that logged first. Empty for all other lines.
std::string CallsOfOtherThread(LogLevel level);

} // namespace Orvel::ToolKit
