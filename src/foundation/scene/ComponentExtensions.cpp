/*
 * Reads and sets whether components work, whatever kind of switch they have. Particle systems use
 * their emission, others the enabled field, and a few classes have no switch. IsEnabled and
 * SetEnabled must make the same distinctions, or one would not show what the other set.
 */
#include "foundation/scene/ComponentExtensions.h"

#include "corvane/animation/ParticleSystem.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/physics/Collider.h"
#include "corvane/ui/CanvasRenderer.h"
#include "foundation/scene/GameObjectExtensions.h"

using namespace Corvane;

namespace Orvel::ToolKit {

// The casts also accept classes derived from those listed.
template<class... Classes> static bool IsOneOf(const Component& component) {
    return (dynamic_cast<const Classes*>(&component) || ...);
}
static bool HasSwitch(const Component& component) { return !IsOneOf<Transform, MeshFilter, CanvasRenderer>(component); }
bool IsBehavior(const Component& component) { return HasSwitch(component) && !IsOneOf<Renderer, Collider>(component); }

bool IsEnabled(Ref<Component> component, bool checkGameObject) {
    // The null check comes first, as the owner can't be asked of a component that is gone.
    if (!component || (checkGameObject && !component->Owner().IsActive())) return false;
    if (auto* particles = dynamic_cast<ParticleSystem*>(component.Get())) return particles->emission;
    return component->enabled || !HasSwitch(*component);
}

void SetEnabled(Ref<Component> component, bool enabled) {
    if (!component) return;
    if (auto* particles = dynamic_cast<ParticleSystem*>(component.Get()))
        particles->emission = enabled;
    else if (HasSwitch(*component))
        component->enabled = enabled;
}

void EnableAllComponents(SceneObject& gameObject, bool state, bool recursive, bool nonBehaviors, bool behaviors) {
    auto enable = [&](SceneObject& object) {
        // A Transform counts among the non-behaviours, but SetEnabled passes over it. With
        // nonBehaviors false, a Renderer keeps its state while scripts are switched.
        for (const Ref<Component>& component : EnumerateComponents<Component>(object))
            if (IsBehavior(*component) ? behaviors : nonBehaviors) SetEnabled(component, state);
    };
    // Inactive objects are visited too, so they have the new state when they are activated later.
    recursive ? gameObject.Visit(Search::InactiveToo, enable) : enable(gameObject);
}

} // namespace Orvel::ToolKit
