#pragma once
#include "menus/rate_app/workflow/WorkflowStates.h"

namespace Orvel::ToolKit::StandardMenus {

/// The graph of one run. It lives as long as a menu, a gate or the lock screen may still answer it.
class RateAppWorkflow {
public:
    /// Builds one, and goes as far as it can without waiting.
    static void Execute(const WorkflowServices& services, const RateAppEventArgs& rateUsResponse,
                        RateAppFinishCallback finishCallback);

    RateAppWorkflow(const RateAppWorkflow&) = delete;

private:
    RateAppWorkflow(const WorkflowServices& services, RateAppFinishCallback finishCallback);
    void CreateWorkflowTree();

    const WorkflowServices services;
    WorkflowContext workflowContext;

    WorkflowEvaluationState evaluation;
    ParentalOrContactUsState parentalOrContact{services};
    ContactUsState contactUs{services};
    WorkflowParentalGateState contactGate{services};
    SupportState support{services};
    WorkflowParentalOrSystemRateState parentalOrSystemRate{services};
    ParentalGateSystemRateState rateGate{services};
    SystemRateState systemRate{services};
    WorkflowShareMenuState shareMenu{services};
    WorkflowParentalGateState shareGate{services};
    ShareState share;
    FinishState finish;
};

} // namespace Orvel::ToolKit::StandardMenus
