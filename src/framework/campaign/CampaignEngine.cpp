/*
 * Runs a placement: the client gives its units, a factory for each unit's type starts building the
 * view, and the views are then awaited and shown in the units' order. A turn yields a result for
 * the report service and an action that decides whether the loop goes on. Failures of single units
 * are turned into error results on the way, so they don't end the run.
 */
#include "framework/campaign/CampaignEngine.h"

#include "corvane/system/Format.h"
#include "framework/extensions/TaskExtensions.h"
#include "framework/ui/SpinnerFactory.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Task<> TimeOut(float seconds, Cancellation cancellation) {
    co_await Delay(seconds > 0 ? seconds : 0, cancellation);
}

static Task<> CleanUpOnArrival(Task<ViewHandle> late) {
    if (const ViewHandle view = co_await late) view->CleanUpBeforeShow();
}

// An exception thrown by the call to the view's Show itself becomes this task's failure, so
// ExecuteView handles it like one that comes later.
static Task<ViewResult> Show(ViewHandle view) { co_return co_await view->Show(); }

CampaignEngine::CampaignEngine(ICampaignClient& client, ViewActionHandler& viewActionHandler,
                               SpinnerFactory& spinnerFactory, MonetizationCampaignReportService& reportService,
                               Every<IShowUnitFactory> unitFactories)
    : client(client),
      viewActionHandler(viewActionHandler),
      spinnerFactory(spinnerFactory),
      reportService(reportService) {
    for (IShowUnitFactory* factory : unitFactories)
        if (!factories.emplace(factory->Type(), factory).second)
            throw InvalidOperation(Format(R"(two factories build the type "{0}")", factory->Type().Value));
}

Task<> CampaignEngine::TryExecutePlacement(Placement placement) {
    // Comes before the tracking starts, so a placement unknown to the client fails without leaving
    // a run open.
    const std::vector<ShowUnit> units = client.GetQueueForPlacement(placement);
    reportService.StartTrackPlacement(placement);
    // The views load side by side, but a unit's Timeout counts only from its turn: with a Timeout
    // of 5 and a view before it that stays for 20 seconds, it has about 25 seconds to load.
    for (const PendingView& pending : GetCreateViewTasks(units))
        if (co_await ShowWhenReady(pending) == CampaignEngineAction::Stop) break;
    reportService.FinishTrackPlacement();
}

auto CampaignEngine::GetCreateViewTasks(const std::vector<ShowUnit>& units) -> std::vector<PendingView> {
    std::vector<PendingView> views;
    for (const ShowUnit& unit : units) {
        try {
            views.push_back({unit, GetFactoryForUnit(unit).Create(unit)});
        } catch (...) {
            // Catches what is thrown before there is a task; a failure inside the task shows up in
            // ShowWhenReady.
            ReportUnbuilt(unit, std::current_exception());
        }
    }
    return views;
}

IShowUnitFactory& CampaignEngine::GetFactoryForUnit(const ShowUnit& unit) const {
    if (unit.Type.Value.empty()) throw OutOfRange("it has no type");
    if (!factories.contains(unit.Type))
        throw OutOfRange(Format(R"(no factory builds the type "{0}")", unit.Type.Value));
    return *factories.at(unit.Type);
}

Task<CampaignEngineAction> CampaignEngine::ShowWhenReady(PendingView pending) {
    co_await WaitWithSpinner(pending);
    if (pending.view.IsRunning()) {
        reportService.AddShowUnitResultFromError(pending.unit, "TimeoutError: Unit load more than timeout");
        // The time ran out but the load goes on, so the view is cleaned up whenever it arrives.
        CleanUpOnArrival(pending.view).Forget();
        co_return CampaignEngineAction::Continue;
    }
    if (const std::exception_ptr error = co_await FailureOf(pending.view)) {
        ReportUnbuilt(pending.unit, error);
        co_return CampaignEngineAction::Continue;
    }
    const ViewResult result = co_await ExecuteView(co_await pending.view, pending.unit);
    co_return viewActionHandler.GetCampaignEngineAction(result.action);
}

Task<> CampaignEngine::WaitWithSpinner(PendingView pending) {
    const Ref<IView> spinner = &spinnerFactory.Instantiate(true, 0, 0);
    Cancellation noLongerNeeded;
    const Task<> timeOut = TimeOut(pending.unit.Timeout, noLongerNeeded);
    // Settled doesn't throw when the view fails, so the spinner is hidden in that case too and
    // ShowWhenReady reads the error.
    co_await FirstOf(WithoutResult(pending.view), timeOut).Settled();
    if (spinner) spinner->Hide(ViewAction::Empty).Forget();
    // Tested before the request below, which may cancel the same task.
    if (timeOut.Status() == TaskStatus::Cancelled) throw Cancelled(); // the program ends
    noLongerNeeded.Request();
}

Task<ViewResult> CampaignEngine::ExecuteView(ViewHandle view, ShowUnit unit) {
    const Task<ViewResult> shown = Show(view);
    if (const std::exception_ptr error = co_await FailureOf(shown)) {
        reportService.AddShowUnitResultFromError(unit, Describe(error));
        co_return ViewResult::Empty;
    }
    reportService.AddShowUnitResultFromSuccess(unit);
    co_return co_await shown;
}

void CampaignEngine::ReportUnbuilt(const ShowUnit& unit, const std::exception_ptr& error) {
    reportService.AddShowUnitResultFromError(unit, Describe(error));
    Log(LogLevel::Error, Format(R"(the unit "{0}" can't be built: {1})", unit.Value, Describe(error)));
}

} // namespace Orvel::Template::Vizu
