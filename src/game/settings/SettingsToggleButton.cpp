/*
 * Keeps a toggle in step with its stored setting. Enabling it reads the setting and saves nothing;
 * a click turns the value over, shows it, stores it and then tells the listeners. Both go through
 * SetValue, which changes icon and text at once and lets handle and colours follow over time.
 */
#include "game/settings/SettingsToggleButton.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void SettingsToggleButton::Construct(Settings& newSettings, IPrefsService& newPrefsService) {
    settings = &newSettings;
    prefsService = &newPrefsService;
}

// Read again at each enabling, so a change made elsewhere meanwhile is shown. A Key that no
// setting has throws here.
void SettingsToggleButton::OnEnable() { SetValue(IsSwitchedOn(*prefsService, (*settings)[Key].dataKey, Default)); }

void SettingsToggleButton::OnClick() {
    SetValue(!value);
    (*settings)[Key].SetData(value ? "True" : "False");
    OnValueChanged.RaiseUnguarded();
}

/// The game's time stands still while its settings are open.
void SettingsToggleButton::SetValue(bool isOn) {
    value = isOn;
    const ToggleParameters& look = value ? SwitchOn : SwitchOff;
    if (Icon) Icon->sprite = look.IconSprite;
    if (look.Text) look.Text->SetTerm(look.TextTerm);

    const float seconds = look.EffectTimeInSeconds;
    movement.Kill(); // a slower one would go on after this
    movement = Tweens::Sequence(this);
    movement.SetRealTime();
    movement.Append(Tweens::MoveAnchored(Handle->GetElement(), look.HandleRectPosition, seconds).SetEase(look.Ease));
    movement.Join(Tweens::Tint(*BackGround, look.BackGroundColor, seconds).SetEase(look.Ease));
    movement.Join(Tweens::Tint(*Handle, look.HandleColor, seconds).SetEase(look.Ease));
}

} // namespace Orvel::Yumbalo
