/*
 * Passes events through an optional filter, then keeps them or sends them on. TrackEvent filters
 * first, so a refused event never enters the stash and a stashed one is not filtered again.
 * SetInitialized empties the stash through SendEvent and so ends the stashing.
 */
#include "services/analytics/AnalyticsClient.h"

#include "corvane/core/Log.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;

Task<> AnalyticsClient::Initialize() {
    SetInitialized();
    co_return;
}

void AnalyticsClient::TrackEvent(const AnalyticsKey& event, const Parameters& parameters) {
    if (filter && !filter->Accepts(event, parameters)) return;
    if (!Stash(event, parameters)) SendEvent(event, parameters);
}

void AnalyticsClient::SetInitialized() {
    // The exchange lets one call through, so two threads never empty the stash side by side.
    if (initialized.exchange(true)) return;
    while (std::optional<KeptEvent> event = TakeStashed())
        Guarded("stashed event", [&] { SendEvent(event->key, event->parameters); });
}

bool AnalyticsClient::Stash(const AnalyticsKey& key, const Parameters& parameters) {
    std::lock_guard hold(lock);
    if (isStashing) stashedEvents.emplace_back(key, parameters);
    return isStashing;
}

std::optional<KeptEvent> AnalyticsClient::TakeStashed() {
    std::lock_guard hold(lock);
    // Stashing ends under the lock that finds the stash empty. With two events kept, the first two
    // calls leave it on and the third turns it off; an event tracked in between joins the end.
    isStashing = !stashedEvents.empty();
    return TakeFirst(stashedEvents);
}

void AnalyticsClient::SendEvent(const AnalyticsKey& key, const Parameters& parameters) {
    if (logging == Logging::On)
        log.Debug([&] { return DescribeEvent(className, key.ToAnalyticsString(), parameters); });
}

std::string DescribeEvent(std::string_view client, std::string_view eventName, const Parameters& parameters) {
    std::string text = Format("{0} |Event|: \"{1}\n|Parameter(s)|: ", client, eventName);
    for (const auto& [name, value] : parameters) text += Format("{0} : {1};\n", name, value.ToText());
    return parameters.IsEmpty() ? text + " --- " : text;
}

} // namespace Orvel::ToolKit::Analytics
