/*
 * Reports the first opening, but only while the session number is exactly 1, so the session must
 * have been counted before Initialize runs.
 */
#include "services/analytics/usage/FirstOpen.h"

#include "corvane/system/Device.h"

namespace Orvel::ToolKit::Analytics {

void FirstOpen::Initialize() {
    if (sessionNumber->Session() != 1) return;
    const bool isReinstall = IsReinstall();
    analyticsService.TrackEvent(FirstOpenEvent(isReinstall, firstOpen.Time()));
}

bool FirstOpen::IsReinstall() {
    const std::string reinstallKey = "install_time_" + Corvane::ThisDevice().applicationId;
    // Asking leaves the mark, so a second call would return true.
    if (!sharedPrefs.GetBy(reinstallKey).value_or("").empty()) return true;
    sharedPrefs.Set(reinstallKey, Corvane::DateTime::UtcNow().ToText());
    return false;
}

} // namespace Orvel::ToolKit::Analytics
