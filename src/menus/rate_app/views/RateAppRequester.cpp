/*
 * Takes a request to rate, leads it through the parental gate if that is in use, and opens the
 * store. Each outcome ends in Report, which tells analytics and the listeners of
 * OnRateAppRequested.
 */
#include "menus/rate_app/views/RateAppRequester.h"

#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "foundation/scene/SceneObjects.h"
#include "menus/rate_app/ReviewRequestProxy.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void RateAppRequester::RequestRateApp() {
    if (!UseParentalGate()) return RateApp(false);
    ++parentalGateAttempts;
    // A gate that can't be shown counts as not passed, so the listeners still get their answer.
    if (!ShowGate()) Report(false, true);
}

bool RateAppRequester::ShowGate() {
    ParentalGateConfig config(ParentalGateSource::RateUs);
    if (SceneObject* parent = SceneObjects::OwnByName("ParentalGateContainer"))
        config.ParentView = &parent->GetTransform();

    // The gate can outlast this object, so both callbacks check this before they touch it. The
    // message about the closing needs no owner and is sent regardless.
    const OwnerLife life = LifeOf(this);
    auto closed = [this, life](const ParentalGateEventArgs&) {
        Messenger::Send(App::AMEvents::pgClose);
        if (life.GoesOn()) Report(false, true);
    };
    auto passed = [this, life](const ParentalGateEventArgs&) {
        if (life.GoesOn()) RateApp(true);
    };
    return parentalGate.Show(config, {.Closed = closed, .Succeed = passed});
}

void RateAppRequester::RateApp(bool hadGate) {
    Messenger::Send(App::AMEvents::raSuccess);
    ReviewRequestProxy::OpenStore();
    Report(true, hadGate);
}

void RateAppRequester::Report(bool isSuccessful, bool hadGate) {
    analyticsService.TrackEvent(IReviewSettings::CreateStringAnalyticsKey("rateAppButton"),
                                {{"result", isSuccessful}, {"attempts", parentalGateAttempts}, {"pg", hadGate}});
    OnRateAppRequested(*this, {isSuccessful});
}

} // namespace Orvel::ToolKit::StandardMenus
