/*
 * Prepares the attribution service, then passes each event on to it with its values turned into
 * texts. Initialize sets the privacy choice and the user id before it awaits the start, and calls
 * SetInitialized last. The filter decides by the client's type and the event's marker which events
 * come here.
 */
#include "services/analytics/attribution/AttributionAnalyticsClient.h"

#include "corvane/system/Device.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;

Task<> AttributionAnalyticsClient::Initialize() {
    if (ThisDevice().platform == Platform::Android) service.DisableAdvertisingIdentifiers();
    service.SetCustomerUserId(orvelAnalyticsId.AnalyticsId());
    co_await attributionInitialize.Initialize();
    SetInitialized();
}

void AttributionAnalyticsClient::SendEvent(const AnalyticsKey& key, const Parameters& parameters) {
    AnalyticsClient::SendEvent(key, parameters);
    Parameters texts;
    for (const auto& [name, value] : parameters) {
        std::string text = value.ToText();
        // The service reads an amount with a point, so "1,99" goes out as "1.99"; other parameters
        // keep their commas.
        if (name == AttributionService::RevenueParameter) std::ranges::replace(text, ',', '.');
        // ToText makes null an empty string, so null is put back here.
        texts[name] = value.IsNull() ? Value() : Value(text);
    }
    service.SendEvent(key.ToAnalyticsString(), texts);
}

static bool IsAttribution(const IAnalyticsClient& client) {
    return client.MetadataToken() == MetadataTokenOf<AttributionAnalyticsClient>();
}

bool AttributionAnalyticsFiler::Accepts(const IAnalyticsClient& client, const AnalyticsKey&, const Parameters&) {
    // An event given by key has no type that could bear the marker, so it counts as unmarked.
    return !IsAttribution(client);
}

bool AttributionAnalyticsFiler::Accepts(const IAnalyticsClient& client, const IAnalyticsEvent& event) {
    // Both sides must agree: marked event and attribution client, or unmarked event and another
    // client.
    return IsAttribution(client) == (dynamic_cast<const IAttributionAnalyticsEvent*>(&event) != nullptr);
}

} // namespace Orvel::ToolKit::Analytics
