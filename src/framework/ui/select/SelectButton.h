#pragma once
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

class SelectButtonGroup;

/// A button that stays selected until another one of its group is. The click lock doesn't wait for the change.
class SelectButton : public UIButton {
    FIELDS(SelectButton, SelectEffect, UnselectEffect)
public:
    Corvane::Ref<Vizu::ClickEffect> SelectEffect, UnselectEffect; // each may be absent
    Corvane::Ref<Vizu::SelectButtonGroup> SelectButtonGroup;      // which sets this when it wakes

    Corvane::Event<SelectButton&> OnSelect; // at each click, also while it is selected
    Corvane::Event<SelectButton&> OnUnSelect;

    Corvane::Task<> Unselect();

protected:
    void OnClick() override { Select().Forget(); }

private:
    Corvane::Task<> Select();
};

} // namespace Orvel::Template::Vizu
