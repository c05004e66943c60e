/*
 * Sorts the flows by placement once, in the constructor, and asks the matching flow anew at each
 * request. What a placement shows may therefore change between calls, while the set of placements
 * stays fixed.
 */
#include "framework/campaign/ImmutableFlowCampaignClient.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

ImmutableFlowCampaignClient::ImmutableFlowCampaignClient(Every<IPlacementViewFlow> placementFlows) {
    for (IPlacementViewFlow* flow : placementFlows)
        if (!flows.emplace(flow->Placement(), flow).second)
            throw InvalidOperation("the placement \"" + flow->Placement().Value + "\" has two flows");
}

std::vector<ShowUnit> ImmutableFlowCampaignClient::GetQueueForPlacement(const Placement& placement) {
    if (!flows.contains(placement)) throw OutOfRange("the placement \"" + placement.Value + "\" has no flow");
    IPlacementViewFlow& flow = *flows.at(placement);
    // An inactive flow gives an empty queue; only an unknown placement throws.
    return flow.IsActive() ? flow.GetUnits() : std::vector<ShowUnit>();
}

} // namespace Orvel::Template::Vizu
