#pragma once
#include "corvane/core/Error.h"

#include <exception>
#include <functional>
#include <string>

namespace Corvane {

enum class LogLevel { Info, Warning, Error };

/// Writes a line. Any thread may call it.
void Log(LogLevel level, const std::string& text);

/// Gets all lines of Log in place of the handler, until another one is set; null for none.
using LogCapture = void (*)(LogLevel, const std::string& text);
void SetLogCapture(LogCapture capture);
/// Writes a line past the capture: for what the capture itself makes of the lines.
void WriteToLog(LogLevel level, const std::string& text);

/// The text of a caught exception, those that it was thrown with included.
std::string Describe(const std::exception_ptr& error);

using LogHandler = std::function<void(LogLevel, const std::string& text)>;

/// Takes over what is written and gives back the former handler. Without one, lines go to the standard output.
LogHandler SetLogHandler(LogHandler handler);

/// Runs code that the engine calls: a failure is logged and ends that call only. Being cancelled is no failure.
template<class Call> void Guarded(const char* what, Call&& call) noexcept {
    try {
        call();
    } catch (const Cancelled&) {
    } catch (...) {
        Log(LogLevel::Error, std::string(what) + ": " + Describe(std::current_exception()));
    }
}

} // namespace Corvane
