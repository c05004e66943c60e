/*
 * Finds and adds components of a scene object, reaches its mesh, and looks up names and relatives
 * in the hierarchy. The hierarchy functions work on Transforms and turn the result back into its
 * owner.
 */
#include "foundation/scene/GameObjectExtensions.h"

#include "foundation/scene/TransformExtensions.h"

using namespace Corvane;

namespace Orvel::ToolKit {

Sequence<Ref<Component>> EnumerateComponents(const SceneObject& gameObject, const TypeInfo& type, bool multicomponent) {
    // The body runs only as the sequence is walked. The type is held by reference and must live
    // until then.
    return Sequence<Ref<Component>>([object = Ref(&gameObject), &type, multicomponent]() -> Walk<Ref<Component>> {
        for (const Ref<Component>& component : EnumerateComponents<Component>(*object)) {
            if (!component->Type()->Is(type)) continue;
            co_yield component;
            // Without multicomponent the walk ends after the first match.
            if (!multicomponent) break;
        }
    });
}

// A component of a derived class is good enough; a new one is added only if none fits.
Component& EnsureComponent(SceneObject& gameObject, const TypeInfo& type) {
    for (Component* component : gameObject.Components())
        if (component->Type()->Is(type)) return *component;
    return gameObject.Add(type);
}

// Gives the place where the mesh is kept, so that the getter and the setter agree on it. A skinned
// renderer goes before a mesh filter; null if there is neither, and then SetRendererMesh changes
// nothing.
static Ref<Mesh>* RendererMesh(const SceneObject& gameObject) {
    if (auto* skinned = gameObject.Get<SkinnedMeshRenderer>()) return &skinned->sharedMesh;
    auto* plain = gameObject.Get<MeshFilter>();
    return plain ? &plain->sharedMesh : nullptr;
}
Mesh* GetRendererMesh(const SceneObject& gameObject) {
    Ref<Mesh>* mesh = RendererMesh(gameObject);
    return mesh ? mesh->Get() : nullptr;
}
void SetRendererMesh(SceneObject& gameObject, Ref<Mesh> mesh) {
    if (Ref<Mesh>* shown = RendererMesh(gameObject)) *shown = mesh;
}

SceneObject* FindChild(SceneObject& gameObject, std::string_view name) {
    Transform* found = FindRecursive(gameObject.GetTransform(), name);
    return found ? &found->Owner() : nullptr;
}

std::string GetFullName(const SceneObject& gameObject) { return *GetHierarchyPath(gameObject.GetTransform()); }

// An object without a parent is its own root.
SceneObject& GetRoot(SceneObject& gameObject) {
    Transform* at = &gameObject.GetTransform();
    while (at->Parent()) at = at->Parent();
    return at->Owner();
}

} // namespace Orvel::ToolKit
