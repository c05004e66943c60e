#include "foundation/scene/ComponentExtensions.h"

#include "corvane/scene/Transform.h"

using namespace Corvane;

namespace Orvel::ToolKit {

bool IsEnabled(Ref<Component> component, bool checkGameObject) {
    if (!component || (checkGameObject && !component->Owner().IsActive())) return false;
    return component->enabled;
}

void SetEnabled(Ref<Component> component, bool enabled) {
    if (!component || dynamic_cast<Transform*>(component.Get())) return;
    component->enabled = enabled;
}

void EnableAllComponents(SceneObject&, bool, bool, bool, bool) {}

} // namespace Orvel::ToolKit
