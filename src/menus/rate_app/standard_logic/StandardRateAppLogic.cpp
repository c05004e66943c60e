/*
 * Passes the answers of the rate menu and the application's pauses to the present step, which
 * decides what follows. Execute makes sure that there is a step to take the answer; a pause that
 * comes before the first one finds none and is dropped.
 */
#include "menus/rate_app/standard_logic/StandardRateAppLogic.h"

#include "menus/rate_app/RateAppAnswer.h"
#include "menus/rate_app/standard_logic/RateAppStates.h"

namespace Orvel::ToolKit::StandardMenus {

StandardRateAppLogic::StandardRateAppLogic(AnalyticsTracker& analyticsTracker,
                                           Corvane::Lazy<IRateAppEngine> rateAppEngine, ISupportEngine& supportEngine)
    : analyticsTracker(analyticsTracker),
      rateAppEngine(std::move(rateAppEngine)),
      supportEngine(supportEngine) {}

void StandardRateAppLogic::Execute(const RateAppEventArgs& rateAppResponse, RateAppFinishCallback finishCallback) {
    // A response that this call takes as closed never reaches a step, so it neither starts a run
    // nor disturbs one.
    if (FinishIfClosed(rateAppResponse, analyticsTracker, finishCallback)) return;
    // An abandoned run goes without an end: the engine holds the events of the new one by now.
    if (!State || State->IsAbandoned()) State = std::make_shared<EvaluationState>(*rateAppEngine, supportEngine);
    Tell(LegacyEventConverter::ToRateButtonEventArgs(rateAppResponse), rateAppResponse.Config);
}

void StandardRateAppLogic::ApplicationPaused(bool state) { Tell(PauseStateEventArgs{state}, {}); }

void StandardRateAppLogic::Tell(const IRateAppState::EventArgs& args, const RateAppConfig& config) {
    // The copy keeps the step alive until its Execute returns, even when State already holds
    // another.
    if (const std::shared_ptr<IRateAppState> step = State) step->Execute(args, config); // which may replace it
}

} // namespace Orvel::ToolKit::StandardMenus
