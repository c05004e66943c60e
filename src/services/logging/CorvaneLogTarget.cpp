#include "services/logging/CorvaneLogTarget.h"

#include "corvane/core/MainThread.h"
#include "corvane/platform/StackTrace.h"
#include "services/logging/CorvaneLogger.h"
#include "services/logging/ExceptionExtension.h"

namespace Orvel::ToolKit {

void CorvaneLogTarget::Log(LogLevel level, SourceType, std::string_view tag, const std::string& message,
                           const std::exception_ptr& exception) {
    std::string line;
    if (!tag.empty()) line = std::string(tag) + ": ";
    line += message;
    if (exception) line += ToFormattedString(exception) + "\n";
    if (!Corvane::MainThread::IsCurrent()) line += Corvane::StackTrace() + "\n";
    CorvaneLogger::Write(level, line);
}

} // namespace Orvel::ToolKit
