#pragma once
#include "framework/campaign/MonetizationCampaignReportService.h"
#include "framework/campaign/OrchestratorCampaignClient.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"

namespace Orvel::Template::Vizu {

/// Tells the performance monitor of each run: its start, each unit that fails, and its whole result.
class CampaignAnalyticsSubscriber final : public Corvane::IInitializable {
public:
    CampaignAnalyticsSubscriber(MonetizationCampaignReportService& reportService, PerformanceMonitorClient& client)
        : reportService(reportService),
          client(client) {}
    void Initialize() override;

private:
    void SendStartTrackPlacementEvent(const Placement& placement);
    void SendShowUnitErrorEvent(const ShowUnitResult& result, const Placement& placement);
    void SendFinishTrackPlacementEvent(const PlacementResult& result);

    MonetizationCampaignReportService& reportService;
    PerformanceMonitorClient& client;
};

/// Tells it which units go on waiting when a placement has taken its own.
class OrchestratorAnalyticsSubscriber final : public Corvane::IInitializable {
public:
    OrchestratorAnalyticsSubscriber(MonetizationCampaignReportService& reportService, PerformanceMonitorClient& client,
                                    OrchestratorCampaignClient& orchestrator)
        : reportService(reportService),
          client(client),
          orchestrator(orchestrator) {}
    void Initialize() override;

private:
    void SendOrchestratorPullEvent(const Placement& placement);

    MonetizationCampaignReportService& reportService;
    PerformanceMonitorClient& client;
    OrchestratorCampaignClient& orchestrator;
};

} // namespace Orvel::Template::Vizu
