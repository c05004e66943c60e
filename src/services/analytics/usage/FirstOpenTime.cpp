#include "services/analytics/usage/FirstOpenTime.h"

#include "corvane/core/Trim.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;
using Prefs::LocalPrefs;

DateTime FirstOpenTime::Time() {
    const std::string key = "tk_first_open_time", stored = LocalPrefs().GetBy(key).value_or("");
    if (auto time = DateTime::Parse(Trim(stored))) return *time;
    if (auto time = LocalTime::ParseIso(Trim(stored))) return time->Utc();

    LocalPrefs().SetBy(key, DateTime::UtcNow().ToText());
    LocalPrefs().Save();
    return DateTime::UtcNow();
}

} // namespace Orvel::ToolKit::Analytics
