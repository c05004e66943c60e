/*
 * Fixes the time of first opening at the first call and returns the stored one afterwards.
 */
#include "services/analytics/usage/FirstOpenTime.h"

#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;
using Prefs::LocalPrefs;

DateTime FirstOpenTime::Time() {
    const std::string key = "tk_first_open_time";
    if (auto stored = TryFromText<DateTime>(LocalPrefs().GetBy(key).value_or(""))) return *stored;
    LocalPrefs().SetBy(key, DateTime::UtcNow().ToText());
    // Saved at once, so the next launch finds this time and doesn't take its own.
    LocalPrefs().Save();
    return DateTime::UtcNow();
}

} // namespace Orvel::ToolKit::Analytics
