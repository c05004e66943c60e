#pragma once
#include "corvane/core/Event.h"
#include "corvane/system/DateTime.h"
#include "framework/campaign/ShowUnit.h"

namespace Orvel::Template::Vizu {

struct ShowUnitResult {
    FIELDS(ShowUnitResult, Unit, Success, Message)
    ShowUnit Unit;
    bool Success = false;
    std::string Message;

    static ShowUnitResult FromSuccess(ShowUnit unit) { return {std::move(unit), true, ""}; }
    static ShowUnitResult FromError(ShowUnit unit, std::string message) {
        return {std::move(unit), false, std::move(message)};
    }
};

/// How one run of a placement went.
struct PlacementResult {
    FIELDS(PlacementResult, Placement, StartTime, UnitResults, HasError)
    Vizu::Placement Placement;
    Corvane::LocalTime StartTime;
    std::vector<ShowUnitResult> UnitResults{}; // in the order in which they came
    bool HasError = false;                     // in any of them

    void AddResult(const ShowUnitResult& result) {
        UnitResults.push_back(result);
        HasError |= !result.Success;
    }
};

/// Keeps the results of all runs, and follows one at a time. Each event comes after its record is stored.
class MonetizationCampaignReportService {
public:
    /// A run that was never finished is dropped.
    void StartTrackPlacement(const Placement& placement);
    // These three throw outside a run.
    void AddShowUnitResultFromSuccess(const ShowUnit& unit);
    void AddShowUnitResultFromError(const ShowUnit& unit, const std::string& message);
    void FinishTrackPlacement();

    /// Those that are finished, the oldest first.
    const std::vector<PlacementResult>& PlacementResults() const { return placementResults; }

    Corvane::Event<const Placement&> OnPlacementTrackStarted;
    Corvane::Event<const ShowUnitResult&, const Placement&> OnShowUnitSuccessResultAdded, OnShowUnitErrorResultAdded;
    Corvane::Event<const PlacementResult&> OnPlacementResultAdded;

private:
    PlacementResult& Tracked();
    void Add(const ShowUnitResult& result);

    std::vector<PlacementResult> placementResults;
    std::optional<PlacementResult> tracked;
};

} // namespace Orvel::Template::Vizu
