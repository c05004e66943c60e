#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/workflow/WorkflowBaseState.h"
#include "menus/side_menus/ISupportEngine.h"

// The nodes of RateAppWorkflow. A menu or gate that can't be shown is an error line, and counts as a closed one whose
// run has failed.

namespace Orvel::ToolKit::StandardMenus {

/// What the nodes work with.
struct WorkflowServices {
    IRateAppEngine& rateAppEngine;
    IParentalGateMenu& parentalGateMenu;
    IContactUsMenu& contactUsMenu;
    IShareMenu& shareMenu;
    ISupportEngine& supportEngine;
};

class WorkflowServiceState : public WorkflowBaseState {
public:
    explicit WorkflowServiceState(const WorkflowServices& services) : services(services) {}

protected:
    /// For the end of DoEnter: waits for what is shown, and notes the failure of what isn't.
    static MoveOn AwaitIf(bool isShown, WorkflowContext& context);

    const WorkflowServices services;
};

class WorkflowEvaluationState final : public WorkflowBaseState {
    MoveOn DoEnter(const Context&) override;
};

/// Reports a bad answer.
class ParentalOrContactUsState final : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context&) override;
};

/// Reports a good answer.
class WorkflowParentalOrSystemRateState final : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context&) override;
};

/// Waits for the contact menu.
class ContactUsState final : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context& context) override;
    void Answered(const Context& context, const ContactUsEventArgs& answer, bool isAccepted);
};

/// Waits for a gate.
class WorkflowParentalGateState : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context& context) override;
    void Answered(const Context& context, bool isPassed);
    virtual void OnSucceed() {}
};

/// The gate before the store, whose passing is reported.
class ParentalGateSystemRateState final : public WorkflowParentalGateState {
    using WorkflowParentalGateState::WorkflowParentalGateState;
    void OnSucceed() override { services.rateAppEngine.SendAnalytics({.ParentalSuccess = true}); }
};

/// Opens the mail.
class SupportState final : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context& context) override;
};

/// Opens the store; or the platform's review form, and then waits for a touch on the lock screen if there is one.
class SystemRateState final : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context& context) override;
};

/// Waits for the share menu.
class WorkflowShareMenuState final : public WorkflowServiceState {
    using WorkflowServiceState::WorkflowServiceState;
    MoveOn DoEnter(const Context& context) override;
    void Answered(const Context& context, const ShareMenuEventArgs& answer, bool isAccepted);
};

/// Opens the share sheet.
class ShareState final : public WorkflowBaseState {
    MoveOn DoEnter(const Context& context) override;
};

class FinishState final : public WorkflowBaseState {
public:
    /// The callback may be absent.
    explicit FinishState(RateAppFinishCallback finishCallback) : finishCallback(std::move(finishCallback)) {}

private:
    MoveOn DoEnter(const Context& context) override;

    const RateAppFinishCallback finishCallback;
};

} // namespace Orvel::ToolKit::StandardMenus
