#include "game/settings/SettingsToggleButton.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void SettingsToggleButton::Construct(Settings& newSettings, IPrefsService& newPrefsService) {
    settings = &newSettings;
    prefsService = &newPrefsService;
}

void SettingsToggleButton::OnEnable() { SetValue(IsSwitchedOn(*prefsService, (*settings)[key].dataKey, Default)); }

void SettingsToggleButton::OnClick() {
    SetValue(!value);
    (*settings)[key].SetData(value ? "True" : "False");
    OnValueChanged.RaiseUnguarded();
}

/// The game's time stands still while its settings are open.
void SettingsToggleButton::SetValue(bool isOn) {
    value = isOn;
    const ToggleParameters& look = value ? switchOn : switchOff;
    if (icon) icon->sprite = look.iconSprite;
    if (look.text) look.text->SetTerm(look.textTerm);

    const float seconds = look.effectTimeInSeconds;
    movement.Kill(); // a slower one would go on after this
    movement = Tweens::Sequence(this);
    movement.SetRealTime();
    movement.Append(Tweens::MoveAnchored(handle->GetElement(), look.handleRectPosition, seconds).SetEase(look.ease));
    movement.Join(Tweens::Tint(*backGround, look.backGroundColor, seconds).SetEase(look.ease));
    movement.Join(Tweens::Tint(*handle, look.handleColor, seconds).SetEase(look.ease));
}

} // namespace Orvel::Yumbalo
