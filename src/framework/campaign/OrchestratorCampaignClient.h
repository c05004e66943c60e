#pragma once
#include "framework/campaign/ICampaignClient.h"
#include "services/options/IOptions.h"

#include <map>

namespace Orvel::Template::Vizu {

struct UnitConfig {
    FIELDS(UnitConfig, ShowUnit, IsForceShow, IsExclusive)
    Vizu::ShowUnit ShowUnit;
    bool IsForceShow = false; // neither the limit nor an exclusive unit keeps it out
    bool IsExclusive = false; // when it is shown, those behind it aren't
};

struct PlacementConfig {
    FIELDS(PlacementConfig, UnitConfigs, MaxViewCount)
    std::vector<UnitConfig> UnitConfigs; // in the order of showing; of two for one unit the first counts
    int MaxViewCount = 0;
};

using PlacementConfigMap = std::map<Placement, PlacementConfig>;

/// What registers units with the orchestrator when their time has come.
class IOrchestratorTrigger {
public:
    virtual ~IOrchestratorTrigger() = default;
    virtual void Execute() = 0;
};

/// Keeps units waiting until a placement takes them, by the rules of the maker's server.
class OrchestratorCampaignClient final : public ICampaignClient {
public:
    explicit OrchestratorCampaignClient(ToolKit::Configuration::IOptions<PlacementConfigMap>& configMapOptions)
        : configMapOptions(configMapOptions) {}

    /// Those that are waiting already aren't added again.
    void RegisterUnits(const std::vector<ShowUnit>& units);
    const std::vector<ShowUnit>& UnitsQueue() const { return unitsQueue; }

    /// Takes them out of the queue. Their types and time-outs are those of the rules.
    std::vector<ShowUnit> GetQueueForPlacement(const Placement& placement) override;

private:
    ToolKit::Configuration::IOptions<PlacementConfigMap>& configMapOptions;
    std::vector<ShowUnit> unitsQueue;
};

} // namespace Orvel::Template::Vizu
