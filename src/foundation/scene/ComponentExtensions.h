#pragma once
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit {

/// Whether a component does its work: for particles, whether new ones come. True for one that can't be switched off,
/// false for one that is gone. Its object only counts if asked.
bool IsEnabled(Corvane::Ref<Corvane::Component> component, bool checkGameObject = false);
/// Switches the same. Nothing happens to what can't be switched off, or is gone.
void SetEnabled(Corvane::Ref<Corvane::Component> component, bool enabled);

/// Whether a component does something of its own. What draws, emits or is touched is no behaviour.
bool IsBehavior(const Corvane::Component& component);

/// Switches all components of an object, and perhaps of all below.
void EnableAllComponents(Corvane::SceneObject& gameObject, bool state, bool recursive = false, bool nonBehaviors = true,
                         bool behaviors = true);

} // namespace Orvel::ToolKit
