/*
 * Connects both logs: it writes lines to the engine's log, and hands what the engine logs to a
 * logger.
 */
#include "services/logging/CorvaneLogger.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit {

namespace Logging::Vizu {

/// The source of all lines of the engine.
struct CorvaneLogForwarding {
    static void Log(Corvane::LogLevel level, const std::string& text) {
        static ILog& log = LogFactory::CreateFor<CorvaneLogForwarding>();
        log.LogFormat(LogLevelExtensions::ToLogger(level), text, nullptr);
    }
};

} // namespace Logging::Vizu

void CorvaneLogger::Write(LogLevel level, const std::string& line) {
    // A local static is initialized once, even if several threads arrive together, so the capture
    // is set before the first line is written.
    static const bool forwards = (Corvane::SetLogCapture(Logging::Vizu::CorvaneLogForwarding::Log), true);
    static_cast<void>(forwards);
    Corvane::WriteToLog(LogLevelExtensions::ToCorvane(level), line);
}

} // namespace Orvel::ToolKit
