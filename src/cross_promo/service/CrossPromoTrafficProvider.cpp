/*
 * Passes word of a transition from one app to another through shared preferences. The sender calls
 * SavePromoInfo just with the target's tag and its own; the target later calls GetTrafficInfo,
 * which looks under its own tag and accepts only a fresh note.
 */
#include "cross_promo/service/CrossPromoTrafficProvider.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/Trim.h"
#include "corvane/system/DateTime.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/config/TagInfo.h"
#include "services/analytics/IAnalyticsEvent.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

constexpr std::int64_t SecondsOfADay = 24 * 60 * 60;

static ILog& Logger() { return LogFactory::CreateFor<CrossPromoTrafficProvider>(Analytics::LogTag); }
// Sender and receiver must build the same key. It names the receiver alone, so a later sender
// replaces the note of an earlier one.
static std::string KeyFor(const std::string& appTag) { return "cross_" + appTag; }

std::optional<PromoTrafficInfo> CrossPromoTrafficProvider::GetTrafficInfo() const {
    const auto thisApp = registry.TryGetAppInfoByTag(appSettings->appInfo.appTag);
    if (!thisApp) return std::nullopt;

    // The tag comes from the registry's entry, not straight from the app's settings.
    const std::string key = KeyFor(thisApp->CurrentTag());
    const std::string text = sharedPrefs.GetBy(key).value_or("");
    if (Trim(text).empty()) {
        Logger().Debug("traffic_source not found, key: {0}", key);
        return std::nullopt;
    }
    try {
        const auto note = FromJson<PromoTrafficInfo>(text);
        // Both sides are in seconds. A note exactly 86400 seconds old still counts, one of 86401
        // doesn't, and a date ahead of this clock passes too.
        if (note.Date >= FileDate() - SecondsOfADay) return note;
    } catch (const Error& error) { // another app has written it
        Logger().Warning("traffic_source can't be read, key: {0}: {1}", key, error.what());
    }
    return std::nullopt;
}

void CrossPromoTrafficProvider::SavePromoInfo(const TagInfo& target, const std::string& currentAppTag) {
    const std::string key = KeyFor(target.tag), text = ToJson(PromoTrafficInfo{currentAppTag, FileDate()});
    sharedPrefs.Set(key, text);
    Logger().Debug("Save transition info key: {0}, value: {1}", key, text);
}

std::int64_t CrossPromoTrafficProvider::FileDate() {
    return std::int64_t(DateTime::UtcNow().SecondsSince(DateTime::FromUnix(0)));
}

} // namespace Orvel::ToolKit::CrossPromotion
