#pragma once
#include "menus/widgets/CloseUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// Its view stays for a moment after the touch, and for good if the button goes first.
class CloseUIViewWithDelay final : public CloseUIView {
    FIELDS(CloseUIViewWithDelay, delay)
public:
    float delay = 0.5f; // real seconds

protected:
    void OnAction() override { Run(CloseLater()); }

private:
    Corvane::Routine CloseLater() {
        co_yield Corvane::RealSeconds(delay);
        CloseUIView::OnAction();
    }
};

} // namespace Orvel::ToolKit::StandardMenus
