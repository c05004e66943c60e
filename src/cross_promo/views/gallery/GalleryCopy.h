#pragma once
#include "corvane/math/Rect.h"
#include "corvane/scene/SceneObject.h"

#include <optional>

namespace Orvel::ToolKit::CrossPromotion {

class PromoAnimationBehaviour;

/// The gallery's own copy of a downloaded icon or banner, in a container that fits it into a rectangle.
struct GalleryCopy {
    Corvane::Ref<Corvane::Transform> container;
    Corvane::Ref<Corvane::SceneObject> object;
    Corvane::Bounds bounds; // in the container's units
    Corvane::Ref<PromoAnimationBehaviour> animationController;

    /// Copies an original that fills this box, and presses it flat. It stays switched off until Enable.
    void Make(const Corvane::SceneObject& original, Corvane::Bounds box);
    /// Switches on all that is in the container, and plays its animations or lets it rest. Nothing is seen before
    /// Display.
    void Enable(bool animate);
    /// As large as fits into `rect`, and moved by `offset` as far as there is room; its far side lies at `z`. Returns
    /// what it covers. What isn't a number is logged, and hides it.
    Corvane::Rect Display(Corvane::Rect rect, Corvane::Vector2 offset, float z);
    /// Once the time of its intro is over, its animations only run while they are in view.
    void CullAnimations();

    std::optional<double> cullingTime;
};

/// The box around the positions of an object and all below it, from its own: originals mark their extent with anchors.
Corvane::Bounds EstimateLocalBounds(const Corvane::SceneObject& parent);

} // namespace Orvel::ToolKit::CrossPromotion
