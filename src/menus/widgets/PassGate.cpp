/*
 * Puts the parental gate between a button's touch and its action, and sees that a gate which fails
 * to open still gives an answer.
 */
#include "menus/widgets/PassGate.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void PassGate(const ButtonWidget& button, IParentalGateMenu& gate, const ParentalGateConfig& config,
              std::function<void()> passed, std::function<void()> closed) {
    if (!button.widgetSettings.parentalGate) return passed();

    auto whileThere = [&](std::function<void()> call) {
        // The gate may answer much later, so the callback holds a Ref to the button and checks it
        // before the call.
        return [asker = Ref(&button), call](const ParentalGateEventArgs&) {
            if (asker) Guarded(*asker, "touch", call);
        };
    };
    // It stays false if Show throws, so that case ends in `closed` as well.
    bool isShown = false;
    Guarded(button, "touch",
            [&] { isShown = gate.Show(config, {.Closed = whileThere(closed), .Succeed = whileThere(passed)}); });
    if (!isShown) closed();
}

} // namespace Orvel::ToolKit::StandardMenus
