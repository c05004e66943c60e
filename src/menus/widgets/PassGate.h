#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// Asks the gate on behalf of a button; if its settings want none, `passed` comes at once. A gate that can't be shown
/// counts as a closed one. A button that has gone by the gate's end hears nothing.
void PassGate(
    const ButtonWidget& button, IParentalGateMenu& gate, const ParentalGateConfig& config, std::function<void()> passed,
    std::function<void()> closed = [] {});

} // namespace Orvel::ToolKit::StandardMenus
