#pragma once
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::CrossPromotion {

/// While game time stands still it does without its wobble, also one that has begun: that would never end, and lock all
/// other buttons.
class TimelessButton : public StandardMenus::ButtonWidget {
    FIELDS(TimelessButton)
protected:
    void LateUpdate() override {
        float& duration = widgetSettings.touchEffect.duration;
        const float usual = duration;
        if (Corvane::Time().scale == 0) duration = 0;
        ButtonWidget::LateUpdate();
        duration = usual;
    }
};

} // namespace Orvel::ToolKit::CrossPromotion
