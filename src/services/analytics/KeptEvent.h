#pragma once
#include "services/analytics/IAnalyticsEvent.h"

#include <deque>

namespace Orvel::ToolKit::Analytics {

/// What an event has said, for those who keep it until later.
struct KeptEvent : IAnalyticsEvent {
    KeptEvent(AnalyticsKey key, Parameters parameters) : key(std::move(key)), parameters(std::move(parameters)) {}
    AnalyticsKey Key() const override { return key; }
    Parameters ToDictionary() const override { return parameters; }

    AnalyticsKey key;
    Parameters parameters;
};

/// Takes off the oldest, if there is one.
inline std::optional<KeptEvent> TakeFirst(std::deque<KeptEvent>& events) {
    if (events.empty()) return std::nullopt;
    KeptEvent first = std::move(events.front());
    events.pop_front();
    return first;
}

} // namespace Orvel::ToolKit::Analytics
