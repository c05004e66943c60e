/*
 * Turns the report service's events into tracked events for the performance monitor. Initialize
 * subscribes the methods, and from then on each raise sends one event that carries the placement's
 * value. Nothing is collected in between: whole results and the waiting queue are written as JSON
 * at the moment of the raise.
 */
#include "framework/campaign/CampaignAnalytics.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/ValueTypes.h"

namespace Orvel::Template::Vizu {

using Corvane::ToJson;

// Both subscribers build their keys here, so they share the argument "mc".
static ToolKit::AnalyticsKey Key(std::string_view action) { return ToolKit::AppAnalyticsKey("mc", action); }

void CampaignAnalyticsSubscriber::Initialize() {
    reportService.OnPlacementTrackStarted.Add(this, &CampaignAnalyticsSubscriber::SendStartTrackPlacementEvent);
    reportService.OnShowUnitErrorResultAdded.Add(this, &CampaignAnalyticsSubscriber::SendShowUnitErrorEvent);
    reportService.OnPlacementResultAdded.Add(this, &CampaignAnalyticsSubscriber::SendFinishTrackPlacementEvent);
}

void CampaignAnalyticsSubscriber::SendStartTrackPlacementEvent(const Placement& placement) {
    client.TrackEvent(Key("startPlacement"), {{"Placement", placement.Value}});
}

void CampaignAnalyticsSubscriber::SendShowUnitErrorEvent(const ShowUnitResult& result, const Placement& placement) {
    client.TrackEvent(
        Key("showUnitError"),
        {{"Placement", placement.Value}, {"ShowUnit", result.Unit.Value}, {"ErrorMessage", result.Message}});
}

void CampaignAnalyticsSubscriber::SendFinishTrackPlacementEvent(const PlacementResult& result) {
    client.TrackEvent(Key("finishPlacement"), {{"Placement", result.Placement.Value}, {"Result", ToJson(result)}});
}

void OrchestratorAnalyticsSubscriber::Initialize() {
    reportService.OnPlacementTrackStarted.Add(this, &OrchestratorAnalyticsSubscriber::SendOrchestratorPullEvent);
}

// The queue is read when the tracking starts, which TryExecutePlacement does after fetching the
// placement's units; moving that call could change what Pull shows.
void OrchestratorAnalyticsSubscriber::SendOrchestratorPullEvent(const Placement& placement) {
    client.TrackEvent(Key("orchestratorPull"),
                      {{"Placement", placement.Value}, {"Pull", ToJson(orchestrator.UnitsQueue())}});
}

} // namespace Orvel::Template::Vizu
