/*
 * Settles the id at the first call, under the lock, so that two threads can't each make one; later
 * calls return the copy in memory.
 */
#include "services/analytics/ids/OrvelAnalyticsId.h"

#include "corvane/platform/Uuid.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Analytics {

std::string OrvelAnalyticsId::AnalyticsId() {
    std::lock_guard hold(lock);
    if (!analyticsId.empty()) return analyticsId;

    std::string id = sharedPrefs.GetBy(UserIdSaveString).value_or("");
    if (id.empty()) {
        id = Prefs::LocalPrefs().GetBy(UserIdSaveString).value_or("");
        if (id.empty()) id = Corvane::NewUuid();
        sharedPrefs.Set(UserIdSaveString, id);
    }
    // Written even if the shared id was found, so a differing local copy gives way to it.
    Prefs::LocalPrefs().SetBy(UserIdSaveString, id);
    return analyticsId = id;
}

} // namespace Orvel::ToolKit::Analytics
