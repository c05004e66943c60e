/*
 * Computes the wobble and swirl of a touched button, and keeps its collider in step with its
 * permission.
 */
#include "menus/widgets/ButtonWidgetSettings.h"

#include "corvane/core/Clock.h"

#include <numbers>

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

bool TouchEffectParameters::WobbleReaction(float t, Vector3& scale) const {
    if (t >= 1) return false;
    // At t = 0 the sine is 1, so amplitude 0.05 gives 1.05 in width and 0.95 in height. Near t = 1
    // it approaches 0, whatever whole number cycles is.
    const float wave = std::sin(std::numbers::pi_v<float> * ((float(cycles) + 0.5f) * t + 0.5f));
    const float swing = amplitude * (1 - std::pow(t, powerDecay)) * wave;
    scale = scale * Vector3(1 + swing, 1 - swing, 1);
    return true;
}

bool TouchEffectParameters::SwirlReaction(float t, Vector3& eulerAngles) const {
    if (t >= 1) return false;
    eulerAngles.z += speed * (1 - std::pow(t, powerDecay)) * Time().delta;
    return true;
}

void ButtonWidgetSettings::SetCanExecute(bool value) {
    _canExecute = value;
    if (widgetCollider) widgetCollider->enabled = value;
}

} // namespace Orvel::ToolKit::StandardMenus
