/*
 * Settles what a group's own settings and those of the groups above it come to. Each method
 * combines its value with the same method of the next group up, until none is left.
 */
#include "corvane/ui/CanvasGroup.h"

namespace Corvane {

// Begins at the parent, so that a group can't find itself and recurse without end.
const CanvasGroup* CanvasGroup::Outer() const {
    const Transform* parent = GetTransform().Parent();
    return parent ? outer.Of(*parent) : nullptr;
}

float CanvasGroup::FinalAlpha() const {
    const CanvasGroup* above = Outer();
    // Opacities multiply: 0.5 inside 0.5 gives 0.25. A disabled group counts as 1 but still passes
    // on those above.
    return (enabled ? alpha : 1) * (above ? above->FinalAlpha() : 1);
}
bool CanvasGroup::IsInteractable() const {
    const CanvasGroup* above = Outer();
    return (interactable || !enabled) && (!above || above->IsInteractable());
}
bool CanvasGroup::CatchesTouches() const {
    const CanvasGroup* above = Outer();
    return (catchesTouches || !enabled) && (!above || above->CatchesTouches());
}

bool CanvasGroup::IsOpen(const SceneObject& object) {
    auto* nearest = object.GetInParents<CanvasGroup>();
    return !nearest || nearest->IsInteractable();
}

} // namespace Corvane
