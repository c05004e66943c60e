/*
 * Leads a touch to the review request, through the parental gate if the settings read on waking
 * ask for it. The outcome is gathered in fields and goes out once the button is destroyed, both to
 * analytics and to the listeners of Callback.
 */
#include "menus/rate_app/legacy/RateUsOpenUrlButton.h"

#include "corvane/system/Messenger.h"
#include "menus/kit/WarnDiResolve.h"
#include "menus/rate_app/ReviewRequestProxy.h"
#include "menus/rate_app/ReviewSettingManager.h"
#include "services/analytics/AnalyticsService.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void RateUsOpenUrlButton::DoAwake() {
    widgetSettings.parentalGate = ReviewSettingManager::IsParentalGateEnabled();
    WarnDiResolve::For(*this, parentalGate);
}

void RateUsOpenUrlButton::DoTouch() {
    if (!widgetSettings.parentalGate) return Rate();
    ++parentalGateAttempts;
    // The gate may outlast the button, so a pass that comes after its end does nothing.
    auto passed = [self = Ref(this)](const ParentalGateEventArgs&) {
        if (self) self->Rate();
    };
    auto rejected = [](const ParentalGateEventArgs&) { Messenger::Send(App::AMEvents::pgReject); };
    parentalGate->Show({.Source = EnumText(ParentalGateSource::Site), .Succeeded = passed, .Rejected = rejected});
}

void RateUsOpenUrlButton::Rate() {
    // Has to be set before the dialog is destroyed, because DoDestroy reports it and hands it to
    // Callback.
    isRated = true;
    Messenger::Send(App::AMEvents::raSuccess);
    ReviewRequestProxy::OpenReview();
    world->Destroy(UIView.Get());
    FireUrlOpened();
}

void RateUsOpenUrlButton::DoDestroy() {
    Analytics::AnalyticsService::TrackEvent(
        ReviewSettingManager::CreateAnalyticsKey("btn"),
        {{"result", isRated}, {"attempts", parentalGateAttempts}, {"pg", widgetSettings.parentalGate}});
    Callback(isRated);
}

} // namespace Orvel::ToolKit::StandardMenus
