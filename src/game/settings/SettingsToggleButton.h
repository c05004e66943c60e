#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Picture.h"
#include "framework/ui/UIButton.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// How a switch looks in one of its positions.
struct ToggleParameters {
    FIELDS(ToggleParameters, EffectTimeInSeconds, Ease, BackGroundColor, HandleColor, HandleRectPosition, IconSprite,
           Text, TextTerm)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"EffectTimeInSeconds", 0, 10},
                                                          {"Ease", 0, int(Corvane::Ease::InOutCubic)}};

    float EffectTimeInSeconds = 0.2f; // from the other look to this one
    Corvane::Ease Ease = Corvane::Ease::Linear;
    Corvane::Color BackGroundColor, HandleColor;
    Corvane::Vector2 HandleRectPosition;
    Corvane::Ref<Corvane::Sprite> IconSprite;
    Corvane::Ref<Corvane::TextGraphic> Text; // shows the term; may be absent
    std::string TextTerm;
};

/// Switches a setting on and off, and shows how it is stored.
class SettingsToggleButton final : public Template::Vizu::UIButton {
    FIELDS(SettingsToggleButton, Key, Default, SwitchOn, SwitchOff, BackGround, Handle, Icon)
public:
    std::string Key;     // of the setting
    bool Default = true; // its position while nothing is stored
    ToggleParameters SwitchOn, SwitchOff;
    Corvane::Ref<Corvane::Picture> BackGround, Handle;
    Corvane::Ref<Corvane::Picture> Icon; // may be absent

    Corvane::Event<> OnValueChanged; // after a click has stored the new value

    void Construct(Settings& settings, IPrefsService& prefsService);
    bool Value() const { return value; }

protected:
    void OnEnable() override;
    void OnClick() override;

private:
    void SetValue(bool isOn);

    Corvane::Injected<Settings> settings;
    Corvane::Injected<IPrefsService> prefsService;
    bool value = true;
    Corvane::TweenSequence movement;
};

} // namespace Orvel::Yumbalo
