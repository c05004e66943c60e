#pragma once
#include "services/logging/LogLevel.h"

#include <exception>
#include <string_view>

namespace Orvel::ToolKit {

/// The class that logs, by its full C++ name. The text lives as long as the program.
struct SourceType {
    std::string_view fullName;

    friend bool operator==(const SourceType&, const SourceType&) = default;
};

/// Where log lines go. It is called by one thread at a time, and may log itself.
class ILoggerTarget {
public:
    virtual ~ILoggerTarget() = default;
    /// `tag` names an area, or is empty; `exception` may be null.
    virtual void Log(LogLevel level, SourceType source, std::string_view tag, const std::string& message,
                     const std::exception_ptr& exception) = 0;
};

} // namespace Orvel::ToolKit
