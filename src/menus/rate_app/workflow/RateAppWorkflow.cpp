/*
 * Decides what follows an answer in the rate menu, as a graph of nodes joined by conditions. A bad
 * answer goes through the contact menu, if used, and a gate to support. A good one goes through a
 * gate, if used, to the rating, and then perhaps to the share menu and a second gate. Every branch
 * leads to finish, which reports the outcome held in the context.
 */
#include "menus/rate_app/workflow/RateAppWorkflow.h"

#include "menus/rate_app/RateAppAnswer.h"
#include "menus/rate_app/RateAppSettings.h"

namespace Orvel::ToolKit::StandardMenus {

void RateAppWorkflow::Execute(const WorkflowServices& services, const RateAppEventArgs& rateUsResponse,
                              RateAppFinishCallback finishCallback) {
    // The constructor is private, so std::make_shared couldn't call it.
    const std::shared_ptr<RateAppWorkflow> workflow(new RateAppWorkflow(services, std::move(finishCallback)));
    workflow->workflowContext.RateAppMenuResponse = rateUsResponse;
    // This pointer to the context shares ownership of the whole workflow, so a waiting callback
    // that holds a copy keeps all the nodes alive.
    workflow->evaluation.Enter({workflow, &workflow->workflowContext});
}

RateAppWorkflow::RateAppWorkflow(const WorkflowServices& services, RateAppFinishCallback finishCallback)
    : services(services),
      finish(std::move(finishCallback)) {
    CreateWorkflowTree();
}

void RateAppWorkflow::CreateWorkflowTree() {
    using namespace CleanCodeExtensions;
    const RateAppSettings& settings = services.rateAppEngine.Settings();
    auto wantsSupport = [](const WorkflowContext& context) {
        return ShouldUseSupport(LegacyEventConverter::ToRateButtonEventArgs(context.RateAppMenuResponse));
    };
    // The settings are asked when a node is left, not when the graph is built.
    auto usesContactMenu = [&settings](auto&) { return settings.ShouldUseContactUsMenu(); };
    auto usesGate = [&settings](auto&) { return settings.ShouldUseParental(); };
    auto usesShareMenu = [&settings](auto&) { return settings.ShouldUseShareMenu(); };
    const auto isPassed = &WorkflowContext::ParentalGateSucceed;

    Transit(evaluation, parentalOrContact, wantsSupport).Else().Transit(parentalOrSystemRate);

    Transit(parentalOrContact, contactUs, usesContactMenu).Else().Transit(contactGate);
    // Closing the contact menu or the gate after it ends the run with the initial outcome,
    // RateAppMenuClosed.
    Transit(contactUs, contactGate, &WorkflowContext::ContactUsSucceed).Else().Transit(finish);
    Transit(contactGate, support, isPassed).Else().Transit(finish);
    Always(support).Transit(finish);

    Transit(parentalOrSystemRate, rateGate, usesGate).Else().Transit(systemRate);
    Transit(rateGate, systemRate, isPassed).Else().Transit(finish);
    // From here on, closing a menu or gate still ends the run with StoreOpened, which systemRate
    // has noted.
    Transit(systemRate, shareMenu, usesShareMenu).Else().Transit(finish);
    Transit(shareMenu, shareGate, &WorkflowContext::ShareMenuSucceed).Else().Transit(finish);
    Transit(shareGate, share, isPassed).Else().Transit(finish);
    Always(share).Transit(finish);
}

} // namespace Orvel::ToolKit::StandardMenus
