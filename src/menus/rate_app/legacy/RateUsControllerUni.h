#pragma once
#include "menus/kit/MenuView.h"

namespace Orvel::ToolKit::StandardMenus {

/// On the older review dialog: it makes that count as an open view, and reports the opening.
class RateUsControllerUni final : public MenuView {
    FIELDS(RateUsControllerUni)
protected:
    void Wake() override;
    /// In Korean the lines of the text "titleBanner" move closer.
    void Start() override;
};

} // namespace Orvel::ToolKit::StandardMenus
