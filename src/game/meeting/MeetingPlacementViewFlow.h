#pragma once
#include "framework/campaign/ImmutableFlowCampaignClient.h"
#include "game/meeting/MeetingFlowConfig.h"
#include "game/meeting/MeetingFlowProgress.h"
#include "game/meeting/ProjectShowUnits.h"
#include "game/meeting/SessionProvider.h"
#include "services/options/IOptions.h"

namespace Orvel::Yumbalo {

/// What this session's meeting shows, by the server's latest word: the session's own units, or else the default ones if
/// their pacing allows.
class MeetingPlacementViewFlow final : public Template::Vizu::IPlacementViewFlow {
public:
    MeetingPlacementViewFlow(ToolKit::Configuration::IOptions<MeetingFlowConfig>& config,
                             IMeetingFlowProgress& progress, ISessionProvider& sessionProvider)
        : config(config),
          progress(progress),
          sessionProvider(sessionProvider) {}

    Template::Vizu::Placement Placement() const override { return ProjectPlacement::Meeting; }
    bool IsActive() override;
    std::vector<Template::Vizu::ShowUnit> GetUnits() override;

private:
    ToolKit::Configuration::IOptions<MeetingFlowConfig>& config;
    IMeetingFlowProgress& progress;
    ISessionProvider& sessionProvider;
};

} // namespace Orvel::Yumbalo
