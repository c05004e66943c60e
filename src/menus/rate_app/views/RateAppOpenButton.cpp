/*
 * Puts the button's touch through the parental gate, if required, and then leaves the rating to
 * the engine.
 */
#include "menus/rate_app/views/RateAppOpenButton.h"

#include "menus/kit/WarnDiResolve.h"
#include "menus/widgets/PassGate.h"

namespace Orvel::ToolKit::StandardMenus {

void RateAppOpenButton::Construct(IReviewSettings& settings, IRateAppEngine& engine) {
    reviewSettings = &settings;
    rateAppEngine = &engine;
}

void RateAppOpenButton::DoAwake() {
    BaseOpenUrlButton::DoAwake();
    WarnDiResolve::For(*this, reviewSettings);
    WarnDiResolve::For(*this, rateAppEngine);
}

void RateAppOpenButton::DoTouch() {
    // Read anew at each touch and before PassGate receives the button, so a setting changed since
    // waking still counts.
    widgetSettings.parentalGate = reviewSettings->IsParentalGateEnabled();
    PassGate(*this, *ParentalGate, ParentalGateConfig(ParentalGateSource::RateUs), [this] {
        // Listeners hear of the opening only if the engine confirms it.
        if (rateAppEngine->TryOpenSystemRate(true)) FireUrlOpened();
    });
}

} // namespace Orvel::ToolKit::StandardMenus
