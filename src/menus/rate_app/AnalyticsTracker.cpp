/*
 * Sends one tracking event for a step of a rating, built from the step and the settings.
 */
#include "menus/rate_app/AnalyticsTracker.h"

#include "menus/rate_app/RateAppSettings.h"
#include "services/analytics/AnalyticsService.h"

namespace Orvel::ToolKit::StandardMenus {

void AnalyticsTracker::Send(const RateAppFinishEventArgs& args) const {
    // The settings are read at the moment of sending, so the number is the count as it stands
    // then.
    const Analytics::Parameters parameters{{"action", args.Action()},
                                           {"menuType", rateAppSettings.RateUsMenuDesign()},
                                           {"number", rateAppSettings.ShowedCount()}};
    Analytics::AnalyticsService::TrackEvent(rateAppSettings.AnalyticsKey(), parameters);
}

} // namespace Orvel::ToolKit::StandardMenus
