/*
 * Lists the functions on the current stack for a log line, leaving out by their names the logger's
 * own and those that start a worker's work.
 */
#include "services/logging/CallsOfOtherThread.h"

#include "corvane/core/MainThread.h"
#include "corvane/platform/StackTrace.h"

#include <algorithm>

namespace Orvel::ToolKit {

static bool IsOfTheLogger(std::string_view function) {
    // A match anywhere in the name is enough. A logging class that is added or renamed needs an
    // entry here, or its functions show up in the list.
    static constexpr std::string_view own[] = {"::CallsOfOtherThread", "LogTarget::Log",           "::LoggerKernel::",
                                               "::LogSystem::",        "::CorvaneLogForwarding::", "::ILog::"};
    return function == "Corvane::Log" ||
           std::ranges::any_of(own, [&](std::string_view part) { return function.find(part) != function.npos; });
}

/// All work of the worker threads begins with these.
static bool SaysNothing(std::string_view function) {
    return function == "Corvane::Guarded" || function.starts_with("Corvane::WorkerThreads::");
}

std::string CallsOfOtherThread(LogLevel level) {
    // Decided before the stack is taken, so other lines don't pay for it.
    if (level < LogLevel::Warning || Corvane::MainThread::IsCurrent()) return {};
    std::string text;
    for (const std::string& function : Corvane::StackTrace())
        if (!IsOfTheLogger(function) && !SaysNothing(function)) text += "\n    in " + function;
    return text;
}

} // namespace Orvel::ToolKit
