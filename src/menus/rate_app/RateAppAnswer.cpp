/*
 * Sorts an answer of the rate menu without keeping state: one function settles a closed menu on
 * the spot, the other tells a poor answer from a good one.
 */
#include "menus/rate_app/RateAppAnswer.h"

#include "menus/rate_app/RateAppSettings.h"

namespace Orvel::ToolKit::StandardMenus {

bool FinishIfClosed(const RateAppEventArgs& answer, const AnalyticsTracker& analyticsTracker,
                    const RateAppFinishCallback& finishCallback) {
    if (!answer.Closed.value_or(false)) return false;
    const RateAppFinishEventArgs outcome{.RateAppMenuClosed = true};
    analyticsTracker.Send(outcome);
    if (finishCallback) finishCallback(outcome);
    return true;
}

bool ShouldUseSupport(const RateButtonEventArgs& answer) {
    if (answer.Stars) return *answer.Stars < RateAppSettings::MinPositiveStarsCount && !answer.Rated.has_value();
    // Without stars only an explicit no leads to support.
    return !answer.Rated.value_or(true);
}

} // namespace Orvel::ToolKit::StandardMenus
