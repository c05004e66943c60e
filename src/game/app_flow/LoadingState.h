/*
 * Declares the state that comes before GameplayState and drives the start-up units. The engine
 * begins the units, and the progress tells when they have all ended; Run needs both, since the end
 * of Process alone doesn't finish the wait. The other references serve the report of the logo, the
 * language and the performance log.
 */
#pragma once
#include "framework/startup/DeterministicStartupEngine.h"
#include "framework/state_machine/BaseState.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"
#include "game/app_flow/IProjectStartupable.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::Yumbalo {

/// The time behind the logo: it chooses English, and lasts until every start-up unit has ended, the optional ones too.
/// Whatever fails is logged, and GameplayState follows.
class LoadingState final : public Template::Vizu::BaseState<Template::Vizu::EmptyPayload> {
public:
    // Engine and progress are both asked for with IProjectStartupable, so that the wait is for the
    // same units that the engine starts. The fields keep them as their general types. All are
    // references, and must outlive the state.
    LoadingState(Template::Vizu::DeterministicStartupEngine<IProjectStartupable>& engine,
                 Template::Vizu::StartupProgressService<IProjectStartupable>& progress,
                 ToolKit::Analytics::IAnalyticsService& analyticsService, ToolKit::App::ILanguageState& languageState,
                 Template::Vizu::PerformanceMonitor& monitor, Template::Vizu::PerformanceMonitorClient& client)
        : engine(engine),
          progress(progress),
          analyticsService(analyticsService),
          languageState(languageState),
          monitor(monitor),
          client(client) {}

    Corvane::Task<Template::Vizu::TransitionPayload> Run(std::shared_ptr<Template::Vizu::EmptyPayload>) override;

private:
    void LogIfFailed(const Template::Vizu::StartupReport& report);

    Template::Vizu::StartupEngine& engine;
    Template::Vizu::StartupProgress& progress;
    ToolKit::Analytics::IAnalyticsService& analyticsService;
    ToolKit::App::ILanguageState& languageState;
    Template::Vizu::PerformanceMonitor& monitor;
    Template::Vizu::PerformanceMonitorClient& client;
};

} // namespace Orvel::Yumbalo
