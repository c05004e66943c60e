#pragma once
#include "corvane/scene/SceneObject.h"
#include "foundation/scene/TransformChildren.h"

#include <deque>
#include <optional>
#include <span>

namespace Orvel::ToolKit {

using Corvane::Matrix;
using Corvane::Quaternion;
using Corvane::Ref;
using Corvane::Transform;
using Corvane::Vector3;

// Names count exactly, upper and lower case too; children come in their order, inactive ones included.

inline TransformChildren Children(const Transform& transform) { return TransformChildren(transform); }

/// A direct child by name, after `skip` others of that name; or null.
Transform* FindExact(const Transform& transform, std::string_view name, int skip = 0);
/// What a path of names leads to, one name for each level below `transform`; or null. An empty path leads nowhere, or,
/// if allowed, to `transform` itself.
Transform* FindExact(Transform& transform, std::span<const std::string> path, bool canReturnThis = false);
/// The first one here or below with this name, each before its children; or null.
Transform* FindRecursive(Transform& transform, std::string_view name, bool includeSelf = true);
/// The first one below whose name contains `part`; or, if that has a "/", whose path does, which begins with the name
/// of `transform` and ends with a "/". Those nearer to `transform` come first, unless it looks depth first.
Transform* FindPartial(Transform& transform, std::string_view part, bool depthFirst = false);

/// Calls `visitor` for this and all below, depth first or level by level. If it returns true, the walk ends, and that
/// transform is the result; else null.
template<std::invocable<Transform&> Visitor>
Transform* WalkHierarchy(Transform& transform, Visitor visitor, bool depthFirst = true) {
    std::deque<Transform*> next{&transform};
    while (!next.empty()) {
        Transform* at = depthFirst ? next.back() : next.front();
        depthFirst ? next.pop_back() : next.pop_front();
        if constexpr (std::is_void_v<std::invoke_result_t<Visitor, Transform&>>)
            visitor(*at);
        else if (visitor(*at))
            return at;
        const auto& children = at->Children();
        depthFirst ? next.insert(next.end(), children.rbegin(), children.rend())
                   : next.insert(next.end(), children.begin(), children.end());
    }
    return nullptr;
}
/// The same with the first component of a type on each object, or with all of them.
template<class T, std::invocable<T&> Visitor>
Transform* WalkHierarchy(Transform& transform, Visitor visitor, bool depthFirst = true, bool allComponents = false) {
    auto visitComponents = [&](Transform& at) {
        for (T* component : at.Owner().GetAll<T>()) {
            if constexpr (std::is_void_v<std::invoke_result_t<Visitor, T&>>)
                visitor(*component);
            else if (visitor(*component))
                return true;
            if (!allComponents) break;
        }
        return false;
    };
    return WalkHierarchy(transform, visitComponents, depthFirst);
}

/// Whether `parent` is above `transform`. Nothing, or something destroyed, is above everything.
bool HasParent(const Transform& transform, Ref<Transform> parent, bool checkSelf = false);
/// The names from below `root`, or from the top when there is none, down to this one, with "/" between them. Nothing
/// when `root` isn't above it.
std::optional<std::string> GetHierarchyPath(const Transform& transform, Ref<Transform> root = nullptr);
std::optional<std::vector<std::string>> GetHierarchyPathItems(const Transform& transform,
                                                              Ref<Transform> root = nullptr);
/// Whether it is selected in an editor, which a running game doesn't have.
constexpr bool IsSelectedInHierarchy(const Transform&, bool /*checkSelf*/ = true) { return false; }

// From the space of one transform into that of another, or of the world when there is no other. Directions are scaled
// like everything else.
Matrix GetLocalToObjectMatrix(const Transform& transform, Ref<Transform> other);
Matrix GetObjectToLocalMatrix(const Transform& transform, Ref<Transform> other);
Matrix GetLocalToParentMatrix(const Transform& transform);
Matrix GetParentToLocalMatrix(const Transform& transform);
inline Vector3 TransformPoint(const Transform& transform, Vector3 vector, Ref<Transform> other) {
    return GetLocalToObjectMatrix(transform, other).Point(vector);
}
inline Vector3 TransformDirection(const Transform& transform, Vector3 vector, Ref<Transform> other) {
    return GetLocalToObjectMatrix(transform, other).Vector(vector);
}
inline Vector3 InverseTransformPoint(const Transform& transform, Vector3 vector, Ref<Transform> other) {
    return GetObjectToLocalMatrix(transform, other).Point(vector);
}
inline Vector3 InverseTransformDirection(const Transform& transform, Vector3 vector, Ref<Transform> other) {
    return GetObjectToLocalMatrix(transform, other).Vector(vector);
}

/// Puts an object and all below it on a layer. One that doesn't exist is logged as an error and changes nothing.
void RecursiveSetLayer(Transform& transform, std::string_view layerName);
void RecursiveSetLayer(Transform& transform, int layer);
void RecursiveSetTag(Transform& transform, const std::string& tag);

/// Moves it under another parent, to exactly this place there.
void ResetToParent(Transform& transform, Transform* parent, Vector3 position, Quaternion rotation, Vector3 scale);
inline void ResetToParent(Transform& transform, Transform* parent, Vector3 position = {},
                          Vector3 scale = Vector3::One) {
    ResetToParent(transform, parent, position, {}, scale);
}

} // namespace Orvel::ToolKit
