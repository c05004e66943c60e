#pragma once
#include "services/logging/LoggerFilters.h"

namespace Orvel::ToolKit::StandardMenus {

/// The tag of the lines in which the gate's loader says what it misses.
inline constexpr std::string_view ParentalGateLogTag = "ParentalGateLog";

/// For an application that doesn't want to read those.
class ParentalGateLogFilter final : public ILoggerFilter {
public:
    bool Accepts(LogLevel, SourceType, std::string_view tag, const std::exception_ptr&) override {
        return tag != ParentalGateLogTag;
    }
};

} // namespace Orvel::ToolKit::StandardMenus
