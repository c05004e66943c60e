#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Picture.h"
#include "framework/ui/UIButton.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// How a switch looks in one of its positions.
struct ToggleParameters {
    FIELDS(ToggleParameters, effectTimeInSeconds, ease, backGroundColor, handleColor, handleRectPosition, iconSprite,
           text, textTerm)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"effectTimeInSeconds", 0, 10},
                                                          {"ease", 0, int(Corvane::Ease::InOutCubic)}};

    float effectTimeInSeconds = 0.2f; // from the other look to this one
    Corvane::Ease ease = Corvane::Ease::Linear;
    Corvane::Color backGroundColor, handleColor;
    Corvane::Vector2 handleRectPosition;
    Corvane::Ref<Corvane::Sprite> iconSprite;
    Corvane::Ref<Corvane::TextGraphic> text; // shows the term; may be absent
    std::string textTerm;
};

/// Switches a setting on and off, and shows how it is stored.
class SettingsToggleButton final : public Template::Vizu::UIButton {
    FIELDS(SettingsToggleButton, key, Default, switchOn, switchOff, backGround, handle, icon)
public:
    std::string key;     // of the setting
    bool Default = true; // its position while nothing is stored
    ToggleParameters switchOn, switchOff;
    Corvane::Ref<Corvane::Picture> backGround, handle;
    Corvane::Ref<Corvane::Picture> icon; // may be absent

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
