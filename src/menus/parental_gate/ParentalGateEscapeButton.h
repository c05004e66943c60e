#pragma once
#include "corvane/input/Input.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that is touched by letting go of Escape. Whoever looks later in that frame finds no key.
class ParentalGateEscapeButton final : public ButtonWidget {
    FIELDS(ParentalGateEscapeButton)
protected:
    void Update() override {
        if (!Corvane::Input::Key("Escape").wentUp || Corvane::Input::HasLostAll()) return;
        Corvane::Input::ResetAxes();
        TriggerTouch();
    }
};

} // namespace Orvel::ToolKit::StandardMenus
