#pragma once
#include "menus/rate_app/AnalyticsTracker.h"

// How every logic reads an answer of the rate menu.

namespace Orvel::ToolKit::StandardMenus {

/// When the menu was closed, whatever else the answer says: reports that, ends the run and gives true.
bool FinishIfClosed(const RateAppEventArgs& answer, const AnalyticsTracker& analyticsTracker,
                    const RateAppFinishCallback& finishCallback);

/// Too few stars, or a no. An answer with both stars and a word, or with neither, counts as a good one.
bool ShouldUseSupport(const RateButtonEventArgs& answer);

} // namespace Orvel::ToolKit::StandardMenus
