#pragma once
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

class SelectButtonGroup;

/// A button that stays selected until another one of its group is. The click lock doesn't wait for the change.
class SelectButton : public UIButton {
    FIELDS(SelectButton, selectEffect, unselectEffect)
public:
    Corvane::Ref<ClickEffect> selectEffect, unselectEffect; // each may be absent
    Corvane::Ref<SelectButtonGroup> selectButtonGroup;      // which sets this when it wakes

    Corvane::Event<SelectButton&> OnSelect; // at each click, also while it is selected
    Corvane::Event<SelectButton&> OnUnSelect;

    Corvane::Task<> Unselect();

protected:
    void OnClick() override { Select().Forget(); }

private:
    Corvane::Task<> Select();
};

} // namespace Orvel::Template::Vizu
