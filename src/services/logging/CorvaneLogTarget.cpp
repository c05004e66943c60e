/*
 * Puts tag, message, reason and calls together into one text and writes it on the thread that
 * logs.
 */
#include "services/logging/CorvaneLogTarget.h"

#include "services/logging/CallsOfOtherThread.h"
#include "services/logging/CorvaneLogger.h"
#include "services/logging/ExceptionExtension.h"

namespace Orvel::ToolKit {

void CorvaneLogTarget::Log(LogLevel level, SourceType, std::string_view tag, const std::string& message,
                           const std::exception_ptr& exception) {
    std::string line;
    if (!tag.empty()) line = std::string(tag) + ": ";
    line += WithReason(message, exception) + CallsOfOtherThread(level);
    // Added last, so that the line break also comes after the calls.
    if (exception) line += "\n";
    CorvaneLogger::Write(level, line);
}

} // namespace Orvel::ToolKit
