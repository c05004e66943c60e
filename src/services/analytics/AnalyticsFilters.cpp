/*
 * Decides whether an event passes, by asking filters or functions that must all agree. Both
 * classes run their checks through RefuseOnFailure, which turns a std::exception into an error
 * line and a refusal. The first refusal ends the asking, so later members may not see the event.
 */
#include "services/analytics/AnalyticsFilters.h"

#include "services/logging/LogFactory.h"

#include <algorithm>

namespace Orvel::ToolKit::Analytics {

// The error line needs the key, so for event objects Key() runs before the try, and what it throws
// there reaches the caller.
template<class Filter> static bool RefuseOnFailure(const AnalyticsKey& key, const auto& check) {
    try {
        return check();
    } catch (const std::exception& error) {
        LogFactory::CreateFor<Filter>(LogTag).Error("filtering event '{0}' fail, '{1}'", key.ToString(), error.what());
        return false;
    }
}

CompositeAndAnalyticsFilter& CompositeAndAnalyticsFilter::And(IAnalyticsFilter* filter) {
    if (filter) filters.push_back(filter);
    return *this;
}

bool CompositeAndAnalyticsFilter::Accepts(const AnalyticsKey& key, const Parameters& parameters) {
    return RefuseOnFailure<CompositeAndAnalyticsFilter>(key, [&] {
        // True without members, so a composite to which nothing was added accepts every event.
        return std::ranges::all_of(filters, [&](auto* filter) { return filter->Accepts(key, parameters); });
    });
}

bool CompositeAndAnalyticsFilter::Accepts(const IAnalyticsEvent& event) {
    return RefuseOnFailure<CompositeAndAnalyticsFilter>(event.Key(), [&] {
        return std::ranges::all_of(filters, [&](auto* filter) { return filter->Accepts(event); });
    });
}

EventFilter& EventFilter::Add(Predicate predicate) {
    predicates.push_back(std::move(predicate));
    return *this;
}

bool EventFilter::Accepts(const AnalyticsKey& key, const Parameters& parameters) {
    return RefuseOnFailure<EventFilter>(key, [&] { return AllHold(key, parameters); });
}

bool EventFilter::Accepts(const IAnalyticsEvent& event) {
    return RefuseOnFailure<EventFilter>(event.Key(), [&] { return AllHold(event.Key(), event.ToDictionary()); });
}

bool EventFilter::AllHold(const AnalyticsKey& key, const Parameters& parameters) const {
    // No predicates at all means true, but an empty function among them refuses; testing it first
    // avoids the bad_function_call that calling it would throw.
    return std::ranges::all_of(predicates, [&](const Predicate& holds) { return holds && holds(key, parameters); });
}

} // namespace Orvel::ToolKit::Analytics
