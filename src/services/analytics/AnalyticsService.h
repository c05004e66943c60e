#pragma once
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::ToolKit::Analytics {

class IAnalyticsDistributionHub;

/// Hands all events to the hub. As long as it lives, that hub is the one of AnalyticsService, too.
class AnalyticsServiceApi final : public IAnalyticsService {
public:
    explicit AnalyticsServiceApi(IAnalyticsDistributionHub& analyticsDistributionHub);
    ~AnalyticsServiceApi() override;

    using IAnalyticsService::TrackEvent;
    void TrackEvent(const IAnalyticsEvent& event) override;
    void TrackEvent(const AnalyticsKey& event, const Parameters& parameters) override;

private:
    IAnalyticsDistributionHub& analyticsDistributionHub;
};

/// IAnalyticsService for those who get nothing injected. Without a hub an event is an error line, and is dropped.
namespace AnalyticsService {

/// A key, or a text that is read as one.
struct EventName : AnalyticsKey {
    EventName(const AnalyticsKey& key) : AnalyticsKey(key) {}
    EventName(const std::convertible_to<std::string_view> auto& text) : AnalyticsKey(AsAnalyticsKey(text)) {}
};

void TrackEvent(const IAnalyticsEvent& event);
void TrackEvent(const EventName& event, const Parameters& parameters);
void TrackEvent(const EventName& event, const std::string& keyName, const Value& value);
void TrackEvent(const EventName& event, const std::convertible_to<Value> auto& value) {
    TrackEvent(event, SingleValue(value));
}

/// Another hub, or none. It has to live until it is replaced or the world ends.
void SetInstance(IAnalyticsDistributionHub* api);

} // namespace AnalyticsService

} // namespace Orvel::ToolKit::Analytics
