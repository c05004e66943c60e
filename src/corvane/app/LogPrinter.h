#pragma once
#include "corvane/core/Log.h"

#include <atomic>

namespace Corvane {

/// While it lives, log lines go to the standard output, each with the seconds since the start, and errors are counted.
class LogPrinter {
public:
    LogPrinter();
    ~LogPrinter();
    LogPrinter(const LogPrinter&) = delete;

    /// The time for the lines to come. Log lines come from any thread, so they can't ask the clock.
    void SetTime(double seconds) { time = seconds; }
    int ErrorCount() const { return errors; }

private:
    void Print(LogLevel level, const std::string& text);

    std::atomic<double> time = 0;
    std::atomic<int> errors = 0;
    LogHandler former;
};

} // namespace Corvane
