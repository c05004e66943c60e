#include "foundation/scene/GameObjectExtensions.h"

#include "foundation/scene/TransformExtensions.h"

using namespace Corvane;

namespace Orvel::ToolKit {

Component& EnsureComponent(SceneObject& gameObject, const TypeInfo& type) {
    for (Component* component : gameObject.Components())
        if (component->Type()->Is(type)) return *component;
    return gameObject.Add(type);
}

SceneObject* FindChild(SceneObject& gameObject, std::string_view name) {
    Transform* found = FindRecursive(gameObject.GetTransform(), name);
    return found ? &found->Owner() : nullptr;
}

std::string GetFullName(const SceneObject& gameObject) { return *GetHierarchyPath(gameObject.GetTransform()); }

SceneObject& GetRoot(SceneObject& gameObject) {
    Transform* at = &gameObject.GetTransform();
    while (at->Parent()) at = at->Parent();
    return at->Owner();
}

} // namespace Orvel::ToolKit
