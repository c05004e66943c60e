/*
 * Carries out the steps of a rate run: reports, menus, gates, support, store and sharing. A node
 * writes its result into the shared context and then moves on, either at once or when a menu, gate
 * or lock screen calls back. The transitions read those results, so each has to be written before
 * Transit is called. FinishData is replaced along the way, and FinishState hands over whatever it
 * holds last.
 */
#include "menus/rate_app/workflow/WorkflowStates.h"

#include "menus/rate_app/RateAppSettings.h"
#include "menus/rate_app/SystemRateApp.h"
#include "menus/rate_app/TryToShow.h"
#include "menus/side_menus/ShareEngine.h"
#include "menus/side_menus/ShareMenuLockScreen.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::StandardMenus {

// Returning AtOnce makes Enter test the transitions right away, so the caller's success flag must
// already be false if nothing is shown. The old outcome is replaced as a whole, not added to.
auto WorkflowServiceState::AwaitIf(bool isShown, WorkflowContext& context) -> MoveOn {
    if (isShown) return MoveOn::Later;
    context.FinishData = {.RateAppMenuFailure = true};
    return MoveOn::AtOnce;
}

auto WorkflowEvaluationState::DoEnter(const Context&) -> MoveOn {
    LogFactory::CreateFor<WorkflowEvaluationState>().Info("Starting RateUs evaluation...");
    return MoveOn::AtOnce;
}

auto ParentalOrContactUsState::DoEnter(const Context&) -> MoveOn {
    // This failure is for the analytics alone; FinishData in the context stays as it was.
    services.rateAppEngine.SendAnalytics({.RateAppMenuFailure = true});
    return MoveOn::AtOnce;
}

auto WorkflowParentalOrSystemRateState::DoEnter(const Context&) -> MoveOn {
    services.rateAppEngine.SendAnalytics({.RateAppMenuSuccess = true});
    return MoveOn::AtOnce;
}

auto ContactUsState::DoEnter(const Context& context) -> MoveOn {
    // The callbacks copy the shared context, and that keeps alive the graph which holds this node;
    // the plain this would not.
    const ContactUsEvents events{.Closed = [this, context](auto& answer) { Answered(context, answer, false); },
                                 .Succeed = [this, context](auto& answer) { Answered(context, answer, true); }};
    const std::string design = services.rateAppEngine.Settings().ContactUsMenuDesign();
    MenuConfig config;
    // Captures locals by reference, so it may only be called while DoEnter runs.
    auto show = [&] { return services.contactUsMenu.Show(design, config, events); };
    ILog& log = LogFactory::CreateFor<ContactUsState>();
    return AwaitIf(TryToShow(log, "ContactUsMenu with design " + design, show), *context);
}

// Both answers are reported, but only an accepted one sets the flag that leads on to the gate.
void ContactUsState::Answered(const Context& context, const ContactUsEventArgs& answer, bool isAccepted) {
    services.supportEngine.SendAnalytics(answer);
    context->ContactUsSucceed = isAccepted;
    Transit(context);
}

// Suppose the gate before the store was passed and the one before sharing can't be shown: AwaitIf
// returns AtOnce, and without the reset the old true would let the run share ungated.
auto WorkflowParentalGateState::DoEnter(const Context& context) -> MoveOn {
    context->ParentalGateSucceed = false; // an earlier gate of the run may have been passed
    const ParentalGateEvents events{.Closed = [this, context](auto&) { Answered(context, false); },
                                    .Succeed = [this, context](auto&) { Answered(context, true); }};
    auto show = [&] { return services.parentalGateMenu.Show(ParentalGateConfig(), events); };
    return AwaitIf(TryToShow(LogFactory::CreateFor<WorkflowParentalGateState>(), "ParentalGate", show), *context);
}

void WorkflowParentalGateState::Answered(const Context& context, bool isPassed) {
    // Comes before Transit, so the passing is reported before the store is opened.
    if (isPassed) OnSucceed();
    context->ParentalGateSucceed = isPassed;
    Transit(context);
}

auto SupportState::DoEnter(const Context& context) -> MoveOn {
    services.supportEngine.OpenSupport();
    // Takes the place of the initial RateAppMenuClosed, and finish is the only node that follows.
    context->FinishData = {.ContactUsOpened = true};
    return MoveOn::AtOnce;
}

auto SystemRateState::DoEnter(const Context& context) -> MoveOn {
    const SystemRateApp::Opened opened = SystemRateApp(services.rateAppEngine).OpenSystemRateOrStore();
    // Noted before any waiting, and for the review form as well as for the store.
    context->FinishData = {.StoreOpened = true};
    // The lock screen is loaded only after the native form. If Load returns false there is no
    // touch to wait for, and the run moves on at once.
    const bool awaitsTouch =
        opened == SystemRateApp::Opened::Native && ShareMenuLockScreen::Load([this, context] { Transit(context); });
    return awaitsTouch ? MoveOn::Later : MoveOn::AtOnce;
}

auto WorkflowShareMenuState::DoEnter(const Context& context) -> MoveOn {
    const ShareMenuEvents events{.Closed = [this, context](auto& answer) { Answered(context, answer, false); },
                                 .Succeed = [this, context](auto& answer) { Answered(context, answer, true); }};
    const std::string design = services.rateAppEngine.Settings().ShareMenuDesign();
    MenuConfig config;
    auto show = [&] { return services.shareMenu.Show(design, config, events); };
    ILog& log = LogFactory::CreateFor<WorkflowShareMenuState>();
    return AwaitIf(TryToShow(log, "ShareMenu with design " + design, show), *context);
}

void WorkflowShareMenuState::Answered(const Context& context, const ShareMenuEventArgs& answer, bool isAccepted) {
    // Kept because ShareState, which may come only after another gate, needs the answer to share.
    context->ShareMenuMenuResponse = answer;
    context->ShareMenuSucceed = isAccepted;
    ShareEngine::SendAnalytics(answer);
    Transit(context);
}

// Leaves FinishData alone, so a run that shares still ends with the StoreOpened of
// SystemRateState.
auto ShareState::DoEnter(const Context& context) -> MoveOn {
    ShareEngine::Share(context->ShareMenuMenuResponse, ShareEngine::Link());
    return MoveOn::AtOnce;
}

// The graph gives this node no transitions, so AtOnce finds nothing to enter and the run ends.
auto FinishState::DoEnter(const Context& context) -> MoveOn {
    if (finishCallback) finishCallback(context->FinishData);
    LogFactory::CreateFor<FinishState>().Info("RateUs Finished.");
    return MoveOn::AtOnce;
}

} // namespace Orvel::ToolKit::StandardMenus
