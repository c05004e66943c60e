/*
 * Follows one run from start to finish in `tracked`, then moves it to the list of finished runs.
 * StartTrackPlacement comes first; the unit results and the finish go through Tracked, which
 * throws when no run is open.
 */
#include "framework/campaign/MonetizationCampaignReportService.h"

namespace Orvel::Template::Vizu {

PlacementResult& MonetizationCampaignReportService::Tracked() {
    if (!tracked) throw Corvane::InvalidOperation("no placement is running");
    return *tracked;
}

void MonetizationCampaignReportService::StartTrackPlacement(const Placement& placement) {
    tracked = PlacementResult{placement, Corvane::LocalTime::Now()};
    OnPlacementTrackStarted(placement);
}

void MonetizationCampaignReportService::AddShowUnitResultFromSuccess(const ShowUnit& unit) {
    Add(ShowUnitResult::FromSuccess(unit));
}

void MonetizationCampaignReportService::AddShowUnitResultFromError(const ShowUnit& unit, const std::string& message) {
    Add(ShowUnitResult::FromError(unit, message));
}

void MonetizationCampaignReportService::Add(const ShowUnitResult& result) {
    Tracked().AddResult(result);
    // A copy, since a listener may finish the run and so reset the record that holds the
    // placement.
    const Placement placement = Tracked().Placement;
    (result.Success ? OnShowUnitSuccessResultAdded : OnShowUnitErrorResultAdded)(result, placement);
}

void MonetizationCampaignReportService::FinishTrackPlacement() {
    const PlacementResult finished = std::move(Tracked());
    tracked.reset(); // a listener may begin the next run
    // The list gets a copy, so the listeners' reference stays good even if they add runs and the
    // list grows.
    placementResults.push_back(finished);
    OnPlacementResultAdded(finished);
}

} // namespace Orvel::Template::Vizu
