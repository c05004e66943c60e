#pragma once
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::LegacyInput {

/// Shows one of two objects, and the other one after each press of the pointer.
class ButtonToggleReaction final : public Corvane::Component {
    FIELDS(ButtonToggleReaction, isOn, objOn, objOff, toggleRenderer, OnMouseDownMT)
public:
    bool isOn = false;
    Corvane::Ref<Corvane::SceneObject> objOn, objOff; // it needs both
    bool toggleRenderer = false;                      // switches only their renderers

    void SetState(bool state);

protected:
    void OnEnable() override { SetState(isOn); }

private:
    void OnMouseDownMT() { SetState(!isOn); }
    void Show(Corvane::SceneObject& object, bool isShown) const;
};

} // namespace Orvel::ToolKit::LegacyInput
