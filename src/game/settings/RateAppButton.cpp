/*
 * Asks for a rating, with the gate in between if the review settings want it at that click.
 */
#include "game/settings/RateAppButton.h"

#include "menus/kit/WarnDiResolve.h"

namespace Orvel::Yumbalo {

using namespace ToolKit::StandardMenus;

void RateAppButton::Start() {
    WarnDiResolve::For(*this, reviewSettings);
    WarnDiResolve::For(*this, rateAppEngine);
    WarnDiResolve::For(*this, parentalGate);
}

void RateAppButton::OnClick() {
    // Holds the engine, not the button, so the engine has to outlive the gate.
    auto rate = [engine = &*rateAppEngine](auto&&...) { engine->TryOpenSystemRate(true); };
    if (reviewSettings->IsParentalGateEnabled())
        parentalGate->Show(ParentalGateConfig(ParentalGateSource::RateUs), {.Succeed = rate});
    else
        rate();
}

} // namespace Orvel::Yumbalo
