#pragma once
#include "menus/kit/TakeEscape.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that is touched by letting go of Escape. Whoever looks later in that frame finds no key.
class ParentalGateEscapeButton final : public ButtonWidget {
    FIELDS(ParentalGateEscapeButton)
protected:
    void Update() override {
        if (TakeEscape()) TriggerTouch();
    }
};

} // namespace Orvel::ToolKit::StandardMenus
