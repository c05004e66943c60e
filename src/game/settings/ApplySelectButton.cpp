#include "game/settings/ApplySelectButton.h"

#include "framework/ui/select/ButtonData.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

static std::string ValueOf(const Ref<SelectButton>& option) { return Ref(option->Owner().Get<ButtonData>())->value; }

void ApplySelectButton::Start() {
    selectButtonGroup->Selected.Add(this, &ApplySelectButton::OnSelectedButton);
    const std::vector<Ref<SelectButton>>& options = selectButtonGroup->selectButtons;
    if (auto stored = std::ranges::find(options, (*settings)[key].Data(), ValueOf); stored != options.end())
        (*stored)->OnPointerClick({});
    if (selectButtonGroup->SelectedButton()) OnPointerClick({});
}

void ApplySelectButton::OnSelectedButton(SelectButton& option) {
    if (&option == selectedButton.Get())
        ShowNothingToApply();
    else
        buttonStatus->Activate();
}

void ApplySelectButton::OnClick() {
    if (!selectButtonGroup->SelectedButton()) return;
    selectedButton = selectButtonGroup->SelectedButton();
    checkMark->SetParent(&selectedButton->GetTransform(), false);
    checkMark->SetAnchoredPosition({});
    ShowNothingToApply();
    (*settings)[key].SetData(ValueOf(selectedButton));
}

void ApplySelectButton::ShowNothingToApply() {
    selector->SetActive(false);
    buttonStatus->Deactivate();
}

} // namespace Orvel::Yumbalo
