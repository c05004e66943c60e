#pragma once
#include "corvane/scene/NearestAbove.h"

namespace Corvane {

/// Fades, or closes to touches, all interface elements on its object and below it. Groups inside groups add up.
class CanvasGroup final : public Component {
    FIELDS(CanvasGroup, alpha, interactable, catchesTouches)
public:
    float alpha = 1;
    bool interactable = true;   // whether buttons and the like below it work
    bool catchesTouches = true; // whether its elements cover what lies below them

    /// Its own values together with those of the groups above it.
    float FinalAlpha() const;
    bool IsInteractable() const;
    bool CatchesTouches() const;

    /// Whether the player may use what is on an object: no group there or above it is closed.
    static bool IsOpen(const SceneObject& object);

private:
    const CanvasGroup* Outer() const;
    NearestAbove<CanvasGroup> outer;
};

} // namespace Corvane
