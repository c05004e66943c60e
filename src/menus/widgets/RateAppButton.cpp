/*
 * Asks the gate, then the rate engine, and reports success through the event of the link buttons
 * though it opens no link itself.
 */
#include "menus/widgets/RateAppButton.h"

#include "menus/kit/WarnDiResolve.h"
#include "menus/widgets/PassGate.h"

namespace Orvel::ToolKit::StandardMenus {

void RateAppButton::DoTouch() {
    PassGate(*this, *ParentalGate, ParentalGateConfig(ParentalGateSource::RateUs), [this] { Request(); });
}

void RateAppButton::Request() {
    RateAppConfig config;
    config.ForceShow = true;
    if (WarnDiResolve::For(*this, rateAppEngine).Show(config, {})) FireUrlOpened();
}

} // namespace Orvel::ToolKit::StandardMenus
