#pragma once
#include "services/analytics/IAnalyticsEvent.h"

namespace Orvel::ToolKit::Analytics {

/// Where everybody reports what happens. Any thread may, from the container's start on; what a client throws reaches
/// the caller.
///
///     analytics.TrackEvent(SessionStartEvent(2));
///     analytics.TrackEvent(AppAnalyticsKey("gp", "levelWon"), {{"level", 3}, {"isBoss", false}});
class IAnalyticsService {
public:
    virtual ~IAnalyticsService() = default;

    virtual void TrackEvent(const IAnalyticsEvent& event) = 0;
    virtual void TrackEvent(const AnalyticsKey& event, const Parameters& parameters) = 0;
    /// With one parameter, as text.
    void TrackEvent(const AnalyticsKey& event, const std::string& keyName, const Value& value) {
        TrackEvent(event, {{keyName, value.AsText()}});
    }
    void TrackEvent(const AnalyticsKey& event, const std::convertible_to<Value> auto& value) {
        TrackEvent(event, SingleValue(value));
    }
};

} // namespace Orvel::ToolKit::Analytics
