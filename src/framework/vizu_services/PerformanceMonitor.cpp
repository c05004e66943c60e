/*
 * Writes each call as one stamped line to a text file in the data folder. The constructor empties
 * the file, and the public methods all end in Write, which appends to it. An empty path in file
 * switches the writing off. Both places that touch the file catch its errors, so callers don't see
 * them, and share a single warning.
 */
#include "framework/vizu_services/PerformanceMonitor.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Log.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"

#include <algorithm>

namespace Orvel::Template::Vizu {

using namespace Corvane;

PerformanceMonitor::PerformanceMonitor() {
    if (ThisDevice().dataFolder.empty()) return;
    file = ThisDevice().dataFolder / "performance.txt";
    try {
        // For remove, a file that doesn't exist is no error, so a first launch passes here without
        // a warning.
        std::filesystem::remove(file);
        WriteNewFile(file, "");
    } catch (const std::exception& error) {
        WarnOnce(error);
    }
}

void PerformanceMonitor::Start(bool enableIntegrationTesting) {
    Write("monitor", enableIntegrationTesting ? "started for integration tests" : "started");
}

void PerformanceMonitor::EndAppStartup() { Write("monitor", "the application has started"); }

void PerformanceMonitor::LogBreadcrumb(std::string_view text) { Write("breadcrumb", std::string(text)); }

void PerformanceMonitor::LogInfo(std::string_view text, const ToolKit::Analytics::Parameters& properties) {
    std::string line(text);
    for (const auto& [name, value] : properties) line += Format("; {0}: {1}", name, value.ToText());
    Write("info", std::move(line));
}

void PerformanceMonitor::StartMoment(std::string_view name) { Write("moment", Format("{0} begins", name)); }

void PerformanceMonitor::EndMoment(std::string_view name) { Write("moment", Format("{0} ends", name)); }

void PerformanceMonitor::Write(std::string_view kind, std::string text) {
    if (file.empty()) return;
    // The byte is taken as unsigned, since those from 128 up, as in UTF-8 letters, can be negative
    // as plain char and would become spaces too.
    std::ranges::replace_if(text, [](unsigned char c) { return c < ' '; }, ' '); // one call, one line
    try {
        AppendLine(file, Format("{0,8:F3}  {1,-10}  {2}", Time().RealTime(), kind, text));
    } catch (const std::exception& error) {
        WarnOnce(error);
    }
}

void PerformanceMonitor::WarnOnce(const std::exception& error) {
    // The exchange returns the former value, which is false only the first time, so later failures
    // stay silent.
    if (!std::exchange(hasWarned, true))
        Log(LogLevel::Warning, Format("performance isn't recorded: {0}", error.what()));
}

} // namespace Orvel::Template::Vizu
