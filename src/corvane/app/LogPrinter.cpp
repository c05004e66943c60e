#include "corvane/app/LogPrinter.h"

#include <cstdio>
#include <utility>

namespace Corvane {

LogPrinter::LogPrinter()
    : former(SetLogHandler([this](LogLevel level, const std::string& text) { Print(level, text); })) {}
LogPrinter::~LogPrinter() { SetLogHandler(std::move(former)); }

void LogPrinter::Print(LogLevel level, const std::string& text) {
    static constexpr const char* prefixes[] = {"", "warning: ", "error: "};
    if (level == LogLevel::Error) ++errors;
    std::printf("%8.3f  %s%s\n", time.load(), prefixes[int(level)], text.c_str());
    std::fflush(stdout); // the last lines before a crash are the ones that matter
}

} // namespace Corvane
