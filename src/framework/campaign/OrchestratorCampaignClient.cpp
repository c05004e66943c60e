/*
 * Holds registered units in `unitsQueue` until a placement's rules take them. The rules are read
 * from the option at each request, and a unit passed over stays in the queue for a later one.
 */
#include "framework/campaign/OrchestratorCampaignClient.h"

#include <algorithm>

namespace Orvel::Template::Vizu {

void OrchestratorCampaignClient::RegisterUnits(const std::vector<ShowUnit>& units) {
    for (const ShowUnit& unit : units)
        if (std::ranges::find(unitsQueue, unit) == unitsQueue.end()) unitsQueue.push_back(unit);
}

std::vector<ShowUnit> OrchestratorCampaignClient::GetQueueForPlacement(const Placement& placement) {
    const PlacementConfigMap& configs = configMapOptions.Value();
    if (!configs.contains(placement))
        throw Corvane::OutOfRange("the placement \"" + placement.Value + "\" has no rules");
    const PlacementConfig& config = configs.at(placement);

    std::vector<ShowUnit> undecided = unitsQueue, taken;
    bool isClosed = false;
    for (const UnitConfig& unit : config.UnitConfigs) {
        // Nothing is erased when the unit isn't waiting or an earlier rule has decided it.
        if (!std::erase(undecided, unit.ShowUnit)) continue;
        const bool hasRoom = !isClosed && std::ssize(taken) < config.MaxViewCount;
        // With a limit of 1 and the rules A, B and forced C, A and C are taken and B waits on.
        if (!hasRoom && !unit.IsForceShow) continue;
        taken.push_back(unit.ShowUnit);
        std::erase(unitsQueue, unit.ShowUnit);
        isClosed |= unit.IsExclusive;
    }
    return taken;
}

} // namespace Orvel::Template::Vizu
