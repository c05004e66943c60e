#pragma once
#include "services/analytics/Parameters.h"

#include <filesystem>

namespace Orvel::Template::Vizu {

/// Stands in for a service that watches how launches go. Nothing is sent: each call becomes a line of performance.txt
/// in the data folder, with the real seconds since the start.
///
///        0.017  breadcrumb  LoadingState::Run start
///        1.050  info        app_mc_startPlacement; Placement: Meeting
///
/// When the file can't be written, the log has one warning, and those lines are lost. Main thread only.
class PerformanceMonitor {
public:
    /// Begins the file anew. Without a data folder nothing is written.
    PerformanceMonitor();

    void Start(bool enableIntegrationTesting);
    /// Marks the end of the application's own start.
    void EndAppStartup();
    void LogBreadcrumb(std::string_view text);
    /// A property without a value has an empty text.
    void LogInfo(std::string_view text, const ToolKit::Analytics::Parameters& properties);
    void StartMoment(std::string_view name);
    void EndMoment(std::string_view name);

private:
    void Write(std::string_view kind, std::string text);
    void WarnOnce(const std::exception& error);

    std::filesystem::path file;
    bool hasWarned = false;
};

} // namespace Orvel::Template::Vizu
