/*
 * Turns each call into one diary entry of the kind "call", "property" or "event", all through
 * Write. The only state kept here is the device id, which lies in the local preferences and is
 * made by the first Start.
 */
#include "services/analytics/attribution/AttributionService.h"

#include "corvane/platform/Uuid.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Analytics {

using Prefs::LocalPrefs;

// Another key would give existing installations a new device id at their next start.
static const std::string deviceIdKey = "attribution_device_id";

void AttributionService::DisableAdvertisingIdentifiers() { Write("call", "disableAdvertisingIdentifiers"); }

void AttributionService::SetCustomerUserId(const std::string& id) {
    Write("property", "customerUserId", SingleValue(id));
}

void AttributionService::Initialize(const std::string&, const std::string& appId) {
    Write("call", "initialize", {{"appId", appId}});
}

void AttributionService::Start() {
    // Only a missing or empty id is replaced, so later starts keep the first one. It is saved
    // before the diary hears of the start.
    if (DeviceId().empty()) LocalPrefs().SetBy(deviceIdKey, Corvane::NewUuid());
    LocalPrefs().Save();
    Write("call", "start");
}

std::string AttributionService::DeviceId() const { return LocalPrefs().GetBy(deviceIdKey).value_or(""); }

void AttributionService::SendEvent(const std::string& name, const Parameters& values) { Write("event", name, values); }

void AttributionService::Write(std::string_view kind, std::string_view name, const Parameters& values) {
    diary.Write("attribution", kind, name, ToList(values));
}

void BindAttributionService(Corvane::Container& container) {
    // An earlier binding wins, so a caller can bind its own service first, and a second call
    // changes nothing.
    if (!container.IsBound<AttributionService>()) container.Bind<AttributionService>();
}

} // namespace Orvel::ToolKit::Analytics
