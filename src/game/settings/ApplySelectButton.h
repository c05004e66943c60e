#pragma once
#include "corvane/scene/ElementRect.h"
#include "framework/ui/select/ButtonStatus.h"
#include "framework/ui/select/SelectButtonGroup.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// Stores the ButtonData of the selected option as a setting, and is closed while that is the one stored. In its first
/// frame it clicks the stored option and then itself, so both have to be ActiveEveryTime.
class ApplySelectButton final : public Template::Vizu::UIButton {
    FIELDS(ApplySelectButton, Key, SelectButtonGroup, CheckMark, Selector, ButtonStatus)
public:
    std::string Key; // of the setting
    Corvane::Ref<Template::Vizu::SelectButtonGroup> SelectButtonGroup;
    Corvane::Ref<Corvane::ElementRect> CheckMark; // goes to the option that is applied
    Corvane::Ref<Corvane::SceneObject> Selector;  // of the options' SelectorEffect; hidden while that one is selected
    Corvane::Ref<Template::Vizu::ButtonStatus> ButtonStatus;

    void Construct(Settings& newSettings) { settings = &newSettings; }

protected:
    void Start() override;
    void OnClick() override;

private:
    void OnSelectedButton(Template::Vizu::SelectButton& option);
    void ShowNothingToApply();

    Corvane::Injected<Settings> settings;
    Corvane::Ref<Template::Vizu::SelectButton> selectedButton; // the one applied last
};

} // namespace Orvel::Yumbalo
