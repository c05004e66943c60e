#include "game/settings/SettingsToggleButton.h"

#include "corvane/animation/Tween.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void SettingsToggleButton::Construct(Settings& newSettings, IPrefsService& newPrefsService) {
    settings = &newSettings;
    prefsService = &newPrefsService;
}

void SettingsToggleButton::OnEnable() { SetValue(IsSwitchedOn(*prefsService, (*settings)[key].dataKey)); }

void SettingsToggleButton::OnClick() {
    SetValue(!value);
    (*settings)[key].SetData(value ? "True" : "False");
    OnValueChanged.RaiseUnguarded();
}

/// The game's time stands still while its settings are open.
void SettingsToggleButton::SetValue(bool isOn) {
    value = isOn;
    const ToggleParameters& look = value ? switchOn : switchOff;
    icon->sprite = look.iconSprite;
    Tweens::Tint(*backGround, look.backGroundColor, effectTimeInSeconds).SetEase(ease).SetRealTime();
    Tweens::MoveAnchored(*handle, look.handleRectPosition, effectTimeInSeconds).SetEase(ease).SetRealTime();
}

} // namespace Orvel::Yumbalo
