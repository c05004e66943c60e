#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Log.h"

namespace Orvel::ToolKit {

enum class LogLevel { Debug = 0, Info = 1, Warning = 2, Error = 3 };
ENUM_NAMES(LogLevel, Debug, Info, Warning, Error)

/// The engine's own levels know no difference between Debug and Info.
namespace LogLevelExtensions {

constexpr Corvane::LogLevel ToCorvane(LogLevel level) {
    if (level == LogLevel::Warning) return Corvane::LogLevel::Warning;
    return level == LogLevel::Error ? Corvane::LogLevel::Error : Corvane::LogLevel::Info;
}
constexpr LogLevel ToLogger(Corvane::LogLevel level) {
    if (level == Corvane::LogLevel::Info) return LogLevel::Debug;
    return level == Corvane::LogLevel::Warning ? LogLevel::Warning : LogLevel::Error;
}

} // namespace LogLevelExtensions

} // namespace Orvel::ToolKit
