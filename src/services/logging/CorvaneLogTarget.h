#pragma once
#include "services/logging/ILoggerTarget.h"

namespace Orvel::ToolKit {

/// Writes to the engine's log at once: "TAG: message", the exception, and for warnings and errors of other threads
/// than the main one the calls that led there.
class CorvaneLogTarget final : public ILoggerTarget {
public:
    void Log(LogLevel level, SourceType source, std::string_view tag, const std::string& message,
             const std::exception_ptr& exception) override;
};

} // namespace Orvel::ToolKit
