/*
 * Leads a run from the question whether the menu may come to its end. The menu's answer goes to
 * the logic, which ends the run through the callback to Finish. The stored events link these
 * steps: ShowExplained replaces them and Finish takes them out, so a run is told of its end once.
 */
#include "menus/rate_app/RateAppEngineImpl.h"

#include "menus/rate_app/SystemRateApp.h"
#include "menus/rate_app/TryToShow.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::StandardMenus {

RateAppEngineImpl::RateAppEngineImpl(IRateAppMenu& rateAppMenu, IRateAppLogic& rateAppLogic,
                                     RateAppSettings& rateAppSettings, AnalyticsTracker& analyticsTracker)
    : rateAppMenu(rateAppMenu),
      rateAppLogic(rateAppLogic),
      rateAppSettings(rateAppSettings),
      analyticsTracker(analyticsTracker) {}

ShowResult RateAppEngineImpl::ShowExplained(const RateAppConfig& config, RateAppEvents runEvents) {
    // Comes before the decision, so even a refused call silences the earlier run.
    events = std::move(runEvents);
    const ShowResult decision = config.ForceShow ? ShowResult::Success : rateAppSettings.CanShowRateAppResult();
    return decision == ShowResult::Success ? ShowRateApp(config) : decision;
}

ShowResult RateAppEngineImpl::ShowRateApp(const RateAppConfig& request) {
    const auto config = std::make_shared<RateAppConfig>(request); // what the menu fills in holds for the whole run
    auto handOver = [this, config](RateAppEventArgs answer) {
        answer.Config = *config;
        rateAppLogic.Execute(answer, [this](const RateAppFinishEventArgs& outcome) { Finish(outcome); });
    };
    const std::string design = rateAppSettings.RateUsMenuDesign();
    // Closing and answering share one handler; the logic tells them apart by what the answer
    // holds.
    auto show = [&] { return rateAppMenu.Show(design, *config, {.Closed = handOver, .Succeed = handOver}); };
    if (!TryToShow(LogFactory::CreateFor<RateAppEngineImpl>(), "RateAppMenu with design " + design, show)) {
        Finish({.RateAppMenuFailure = true});
        return ShowResult::RateAppMenuFailed;
    }
    // Counted only once the menu is up, so a failed attempt doesn't raise the number.
    rateAppSettings.Preferences().IncrementShowedCount();
    return ShowResult::Success;
}

void RateAppEngineImpl::Finish(const RateAppFinishEventArgs& args) {
    // Emptied before firing: a listener may begin the next run, and its new events must not be
    // wiped afterwards.
    const RateAppEvents ended = std::exchange(events, {});
    Corvane::Guarded("the end of a rating", [&] { ended.FireFinished(args); });
}

bool RateAppEngineImpl::TryOpenSystemRate(bool force) {
    // Forcing skips the question whether the menu might come now.
    if (!force && !rateAppSettings.CanShowRateApp()) return false;
    SystemRateApp(*this).OpenSystemRateOrStore();
    return true;
}

} // namespace Orvel::ToolKit::StandardMenus
