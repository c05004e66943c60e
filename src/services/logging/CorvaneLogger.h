#pragma once
#include "services/logging/LogLevel.h"

#include <string>

namespace Orvel::ToolKit {

/// The engine's log, as log targets write to it. From the first line on, what the engine itself logs goes through the
/// filters and targets, too.
namespace CorvaneLogger {

/// Any thread may call it.
void Write(LogLevel level, const std::string& line);

} // namespace CorvaneLogger

} // namespace Orvel::ToolKit
