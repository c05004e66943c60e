/*
 * Keeps isOn and makes the two objects match it, by switching either the whole objects or just
 * their renderers.
 */
#include "media/input/ButtonToggleReaction.h"

#include "corvane/graphics/Renderer.h"

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

void ButtonToggleReaction::SetState(bool state) {
    isOn = state;
    Show(*objOn, isOn);
    Show(*objOff, !isOn);
}

void ButtonToggleReaction::Show(SceneObject& object, bool isShown) const {
    if (!toggleRenderer) return object.SetActive(isShown);
    // With toggleRenderer, an object that has no renderer stays as it is.
    if (auto* renderer = object.Get<Renderer>()) renderer->enabled = isShown;
}

} // namespace Orvel::ToolKit::LegacyInput
