/*
 * Separates choosing an option from applying it: a selection only opens or closes this button,
 * while a click on it moves the check mark and writes the setting. Start runs through both steps
 * once to show the stored value.
 */
#include "game/settings/ApplySelectButton.h"

#include "framework/ui/select/ButtonData.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

static std::string ValueOf(const Ref<SelectButton>& option) { return Ref(option->Owner().Get<ButtonData>())->Value; }

void ApplySelectButton::Start() {
    // Comes before the click below, so that this click already reaches OnSelectedButton.
    SelectButtonGroup->Selected.Add(this, &ApplySelectButton::OnSelectedButton);
    const std::vector<Ref<SelectButton>>& options = SelectButtonGroup->SelectButtons;
    if (auto stored = std::ranges::find(options, (*settings)[Key].Data(), ValueOf); stored != options.end())
        (*stored)->OnPointerClick({});
    // If no option matched the stored value, this applies and stores whatever the group has
    // selected by itself, if anything.
    if (SelectButtonGroup->SelectedButton()) OnPointerClick({});
}

void ApplySelectButton::OnSelectedButton(SelectButton& option) {
    if (&option == selectedButton.Get())
        ShowNothingToApply();
    else
        ButtonStatus->Activate();
}

void ApplySelectButton::OnClick() {
    if (!SelectButtonGroup->SelectedButton()) return;
    selectedButton = SelectButtonGroup->SelectedButton();
    CheckMark->SetParent(&selectedButton->GetTransform(), false);
    CheckMark->SetAnchoredPosition({});
    ShowNothingToApply();
    (*settings)[Key].SetData(ValueOf(selectedButton));
}

void ApplySelectButton::ShowNothingToApply() {
    Selector->SetActive(false);
    ButtonStatus->Deactivate();
}

} // namespace Orvel::Yumbalo
