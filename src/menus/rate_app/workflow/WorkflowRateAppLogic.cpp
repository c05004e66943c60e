/*
 * Starts a separate workflow for an answer of the rate menu, unless that answer was a close, which
 * is finished without a graph.
 */
#include "menus/rate_app/workflow/WorkflowRateAppLogic.h"

#include "menus/rate_app/RateAppAnswer.h"
#include "menus/rate_app/workflow/RateAppWorkflow.h"

namespace Orvel::ToolKit::StandardMenus {

WorkflowRateAppLogic::WorkflowRateAppLogic(Corvane::Lazy<IRateAppEngine> rateAppEngine,
                                           AnalyticsTracker& analyticsTracker, IParentalGateMenu& parentalGateMenu,
                                           IContactUsMenu& contactUsMenu, IShareMenu& shareMenu,
                                           ISupportEngine& supportEngine)
    : rateAppEngine(std::move(rateAppEngine)),
      analyticsTracker(analyticsTracker),
      parentalGateMenu(parentalGateMenu),
      contactUsMenu(contactUsMenu),
      shareMenu(shareMenu),
      supportEngine(supportEngine) {}

void WorkflowRateAppLogic::Execute(const RateAppEventArgs& rateAppResponse, RateAppFinishCallback finishCallback) {
    // Must come before the callback is moved into the workflow, as both ways need it.
    if (FinishIfClosed(rateAppResponse, analyticsTracker, finishCallback)) return;
    // The lazy engine is dereferenced here and not in the constructor, because building the engine
    // needs this object first.
    RateAppWorkflow::Execute({*rateAppEngine, parentalGateMenu, contactUsMenu, shareMenu, supportEngine},
                             rateAppResponse, std::move(finishCallback));
}

} // namespace Orvel::ToolKit::StandardMenus
