#include "game/settings/RateAppButton.h"

#include "menus/kit/WarnDiResolve.h"

namespace Orvel::Yumbalo {

using namespace ToolKit::StandardMenus;

void RateAppButton::OnClick() {
    auto rate = [engine = &WarnDiResolve::For(*this, rateAppEngine)](auto&&...) { engine->TryOpenSystemRate(true); };
    if (WarnDiResolve::For(*this, reviewSettings).IsParentalGateEnabled())
        WarnDiResolve::For(*this, parentalGate).Show(ParentalGateConfig(ParentalGateSource::RateUs), {.Succeed = rate});
    else
        rate();
}

} // namespace Orvel::Yumbalo
