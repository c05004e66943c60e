#pragma once
#include "corvane/core/Arguments.h"
#include "framework/campaign/ICampaignClient.h"

#include <map>

namespace Orvel::Template::Vizu {

/// What one placement shows.
class IPlacementViewFlow {
public:
    virtual ~IPlacementViewFlow() = default;
    virtual Vizu::Placement Placement() const = 0;
    /// Whether it shows anything now.
    virtual bool IsActive() = 0;
    virtual std::vector<ShowUnit> GetUnits() = 0;
};

/// Leaves each placement to its flow.
class ImmutableFlowCampaignClient final : public ICampaignClient {
public:
    /// Throws for two flows of one placement.
    explicit ImmutableFlowCampaignClient(Corvane::Every<IPlacementViewFlow> placementFlows);

    std::vector<ShowUnit> GetQueueForPlacement(const Placement& placement) override;

private:
    std::map<Placement, Corvane::Link<IPlacementViewFlow>> flows;
};

} // namespace Orvel::Template::Vizu
