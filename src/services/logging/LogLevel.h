#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Log.h"

#include <optional>
#include <string_view>

namespace Orvel::ToolKit {

enum class LogLevel { Debug = 0, Info = 1, Warning = 2, Error = 3 };
ENUM_NAMES(LogLevel, Debug, Info, Warning, Error)

/// The engine's own levels know no difference between Debug and Info.
namespace LogLevelExtensions {

/// What a level is for the engine, and for a reader with little room.
struct Match {
    Corvane::LogLevel CorvaneLogType = Corvane::LogLevel::Info;
    std::string_view Shortening = "???";
};

/// Nothing for a number that is no level.
constexpr std::optional<Match> TryMatch(LogLevel level) {
    switch (level) {
    case LogLevel::Debug: return Match{Corvane::LogLevel::Info, "DBG"};
    case LogLevel::Info: return Match{Corvane::LogLevel::Info, "INF"};
    case LogLevel::Warning: return Match{Corvane::LogLevel::Warning, "WRN"};
    case LogLevel::Error: return Match{Corvane::LogLevel::Error, "ERR"};
    }
    return {};
}
constexpr Corvane::LogLevel ToCorvane(LogLevel level) { return TryMatch(level).value_or(Match()).CorvaneLogType; }
constexpr std::string_view AsShortening(LogLevel level) { return TryMatch(level).value_or(Match()).Shortening; }
constexpr LogLevel ToLogger(Corvane::LogLevel level) {
    if (level == Corvane::LogLevel::Info) return LogLevel::Debug;
    return level == Corvane::LogLevel::Warning ? LogLevel::Warning : LogLevel::Error;
}

} // namespace LogLevelExtensions

} // namespace Orvel::ToolKit
