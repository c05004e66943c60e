#include "menus/parental_gate/ParentalGateAnalytics.h"

#include "services/analytics/AnalyticsService.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Analytics;

void ParentalGateAnalytics::SendOpenEvent(const ParentalGateEventArgs& gate) {
    const Parameters parameters{{"source", gate.Source}, {"type", gate.Logic}, {"menu", gate.Design}};
    AnalyticsService::TrackEvent(ZtkAnalyticsKey("sk", "openParentalGate"), parameters);
}

void ParentalGateAnalytics::SendCloseEvent(const ParentalGateEventArgs& gate) {
    Parameters parameters{{"attempts", gate.NumberOfAttempts}, {"action", gate.CloseAction}};
    if (gate.Answer) parameters["age"] = std::to_string(*gate.Answer);
    AnalyticsService::TrackEvent(ZtkAnalyticsKey("sk", "closeParentalGate"), parameters);
}

} // namespace Orvel::ToolKit::StandardMenus
