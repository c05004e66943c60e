#pragma once
#include "corvane/animation/Ease.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/ui/Picture.h"
#include "framework/ui/UIButton.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// How a switch looks in one of its positions.
struct ToggleParameters {
    FIELDS(ToggleParameters, backGroundColor, handleRectPosition, iconSprite)
    Corvane::Color backGroundColor;
    Corvane::Vector2 handleRectPosition;
    Corvane::Ref<Corvane::Sprite> iconSprite;
};

/// Switches a setting on and off, and shows how it is stored.
class SettingsToggleButton final : public Template::Vizu::UIButton {
    FIELDS(SettingsToggleButton, key, switchOn, switchOff, backGround, handle, icon, effectTimeInSeconds, ease)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"effectTimeInSeconds", 0, 10},
                                                          {"ease", 0, int(Corvane::Ease::InOutCubic)}};

    std::string key; // of the setting
    ToggleParameters switchOn, switchOff;
    Corvane::Ref<Corvane::Picture> backGround, icon;
    Corvane::Ref<Corvane::ElementRect> handle;
    float effectTimeInSeconds = 0.2f; // from one look to the other
    Corvane::Ease ease = Corvane::Ease::Linear;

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
};

} // namespace Orvel::Yumbalo
