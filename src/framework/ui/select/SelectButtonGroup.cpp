/*
 * Hands the selection from one button to the next: the former button's Unselect runs to its end
 * before the new one is stored and announced.
 */
#include "framework/ui/select/SelectButtonGroup.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void SelectButtonGroup::Wake() {
    for (const Ref<SelectButton>& button : SelectButtons) button->SelectButtonGroup = this;
}

Task<> SelectButtonGroup::OnButtonSelected(Ref<SelectButton> selectButton) {
    // A click on the button that is already selected ends here, so Selected isn't raised again.
    if (!selectButton || selectButton == selectedButton) co_return;
    if (selectedButton) co_await selectedButton->Unselect();
    selectedButton = selectButton;
    if (selectButton) Selected.RaiseUnguarded(*selectButton); // its view may have gone meanwhile
}

void SelectButtonGroup::UnSelectAll() {
    for (const Ref<SelectButton>& button : SelectButtons) button->Unselect().Forget();
}

} // namespace Orvel::Template::Vizu
