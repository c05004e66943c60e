/*
 * Opens either the platform's review form or the store page, and takes the app for rated without
 * waiting for an answer from either. Asking for the form raises the counter that limits it, so the
 * store takes over once the maximum is reached.
 */
#include "menus/rate_app/SystemRateApp.h"

#include "corvane/system/Device.h"
#include "menus/rate_app/RateAppSettings.h"
#include "menus/rate_app/ReviewRequestProxy.h"

namespace Orvel::ToolKit::StandardMenus {

bool SystemRateApp::CanShowSystemRateUs() const {
    // With a maximum of 3, counts 0 to 2 allow the form and 3 doesn't.
    return Corvane::ThisDevice().platform == Corvane::Platform::IPhone &&
           SystemRateUsShowedCount.Get() < RateAppSettings::MaxSystemRateUsShows;
}

SystemRateApp::Opened SystemRateApp::OpenSystemRateOrStore() {
    if (!CanShowSystemRateUs()) {
        OpenStore();
        return Opened::Store;
    }
    RequestReview();
    // RequestReview leaves the report to its caller, whereas OpenStore sends its own.
    rateAppEngine.SendAnalytics({.NativeOpened = true});
    return Opened::Native;
}

void SystemRateApp::RequestReview() {
    ReviewRequestProxy::OpenReview();
    rateAppEngine.Settings().Preferences().MarkAsRated();
    SystemRateUsShowedCount.Increment();
}

void SystemRateApp::OpenStore() {
    ReviewRequestProxy::OpenStore();
    rateAppEngine.Settings().Preferences().MarkAsRated();
    rateAppEngine.SendAnalytics({.StoreOpened = true});
}

} // namespace Orvel::ToolKit::StandardMenus
