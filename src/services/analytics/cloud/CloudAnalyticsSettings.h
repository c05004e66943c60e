#pragma once
#include <chrono>

namespace Orvel::ToolKit::Analytics {

struct CloudAnalyticsSettings {
    /// After so long in the background the cloud begins another session.
    std::chrono::seconds SessionTimeoutDuration = std::chrono::minutes(30);
};

} // namespace Orvel::ToolKit::Analytics
