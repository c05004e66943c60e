#pragma once
#include "corvane/scene/SceneObject.h"
#include "foundation/serialization/ExposedReference.h"

#include <span>

namespace Orvel::ToolKit {

/// The search of all ExposedChildReferences. A path begins with the name of its root, which is never compared.
struct ChildPaths {
    using Transform = Corvane::Transform;

    /// From the root, whose name is empty when there is none, down to `transform`. Empty when that isn't below it.
    static std::vector<std::string> GetHierarchyPath(const Transform& transform, Corvane::Ref<Transform> root);
    /// What the path leads to, else its best match; or null.
    static Transform* Find(Corvane::Ref<Transform> root, std::span<const std::string> path);
    /// Of those here and below that have the path's last name, the one whose parents fit most of the names before it;
    /// of equals the one nearest to `transform`, then the first. Null when none has that name.
    static Transform* FindBestMatch(Transform& transform, std::span<const std::string> path);
};

/// An exposed reference to a component that can also find it by its path, even after objects on the way were renamed.
template<class T> struct ExposedChildReference : ChildPaths {
    FIELDS(ExposedChildReference, path, reference)
    std::vector<std::string> path;
    ExposedReference<T> reference;

    Corvane::Ref<T> Resolve(const ExposedPropertyTable* resolver) const { return reference.Resolve(resolver); }
    /// What that doesn't give is looked for below the root, and noted in the table for the next time.
    Corvane::Ref<T> Resolve(ExposedPropertyTable* resolver, Corvane::Ref<Transform> root,
                            bool /*update*/ = true) const {
        if (Corvane::Ref<T> known = Resolve(resolver)) return known;
        Transform* found = Find(root, path);
        if (!found) return nullptr;
        T* component = found->Owner().template Get<T>();
        // All references without a name would share one entry.
        if (resolver && !reference.exposedName.empty()) (*resolver)[reference.exposedName] = component;
        return component;
    }
    Corvane::Ref<T> Resolve(ExposedPropertyTable* resolver, Corvane::Ref<Corvane::SceneObject> gameObject,
                            bool update = true) const {
        return Resolve(resolver, gameObject ? &gameObject->GetTransform() : nullptr, update);
    }

    // An editor would renew the path here; a running game leaves it as it is.
    void Update(ExposedPropertyTable*, Corvane::Ref<Corvane::SceneObject>) {}
    void Update(ExposedPropertyTable*, Corvane::Ref<Transform>) {}
    void Update(Corvane::Ref<T>, Corvane::Ref<Transform>) {}
};

} // namespace Orvel::ToolKit
