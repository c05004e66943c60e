/*
 * Spreads each event over the bound clients. Both TrackEventInClients overloads end in Offer,
 * which asks the common filters anew for each client. Events may arrive before the clients that
 * Load starts are ready, so keeping them until then is left to the clients.
 */
#include "services/analytics/AnalyticsDistributionHub.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Analytics {

static ILog& Logger() { return LogFactory::CreateFor<AnalyticsDistributionHub>(LogTag); }

void AnalyticsDistributionHub::Offer(const auto&... event) {
    // Without common filters all_of is true, and each client gets the event. A refusal skips that
    // client only.
    for (IAnalyticsClient* client : clients)
        if (std::ranges::all_of(commonFilter, [&](auto* filter) { return filter->Accepts(*client, event...); }))
            client->TrackEvent(event...);
}

void AnalyticsDistributionHub::TrackEventInClients(const AnalyticsKey& event, const Parameters& parameters) {
    if (event.ToString().empty()) return Logger().Error("Couldn't track track event without name");
    if (std::ranges::any_of(parameters, [](const auto& parameter) { return parameter.second.IsNull(); }))
        Logger().Warning("Are you sure you want track event {0} without data?", event.ToString());
    Offer(event, parameters);
}

void AnalyticsDistributionHub::TrackEventInClients(const IAnalyticsEvent& event) { Offer(event); }

Corvane::Task<> AnalyticsDistributionHub::Load() {
    for (IAnalyticsClient* client : clients)
        Corvane::Guarded("analytics client", [&] { client->Initialize().Forget(); });
    // Says that the clients were started, not that they are initialized.
    ProgressChanged(*this, 1);
    co_return;
}

} // namespace Orvel::ToolKit::Analytics
