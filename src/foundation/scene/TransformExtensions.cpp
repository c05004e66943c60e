/*
 * Finds transforms by name or path, builds paths and matrices, and changes whole subtrees.
 * Searches for direct children loop over Children, while those through all levels hand a lambda to
 * WalkHierarchy. Paths come from climbing the parents, and matrices between two transforms go
 * through world space.
 */
#include "foundation/scene/TransformExtensions.h"

#include "corvane/core/Log.h"
#include "corvane/scene/Layers.h"
#include "corvane/system/Format.h"

using namespace Corvane;

namespace Orvel::ToolKit {

static const std::string& NameOf(const Transform& transform) { return transform.Owner().name; }

Transform* FindExact(const Transform& transform, std::string_view name, int skip) {
    // Only a child with the right name lowers `skip`: with 1, the first match fails 1 <= 0 and
    // leaves 0, so the second is returned.
    for (Transform& child : Children(transform))
        if (NameOf(child) == name && skip-- <= 0) return &child;
    return nullptr;
}

Transform* FindExact(Transform& transform, std::span<const std::string> path, bool canReturnThis) {
    // The recursion passes true, so a path used up further down gives the child it reached,
    // whatever the first caller chose.
    if (path.empty()) return canReturnThis ? &transform : nullptr;
    for (Transform& child : Children(transform)) // of several with the same name, a later one may lead on
        if (NameOf(child) == path.front())
            if (Transform* found = FindExact(child, path.subspan(1), true)) return found;
    return nullptr;
}

Transform* FindRecursive(Transform& transform, std::string_view name, bool includeSelf) {
    return WalkHierarchy(transform,
                         [&](Transform& at) { return NameOf(at) == name && (includeSelf || &at != &transform); });
}

Transform* FindPartial(Transform& transform, std::string_view part, bool depthFirst) {
    bool isPath = part.find('/') != part.npos;
    auto matches = [&](Transform& at) {
        if (&at == &transform) return false;
        // With A as `transform`, C under B gives "A/B/C/". There is a path for each transform
        // visited, since climbing from it meets the parent of `transform` or the top.
        std::string text = isPath ? *GetHierarchyPath(at, transform.Parent()) + "/" : NameOf(at);
        return text.find(part) != text.npos;
    };
    return WalkHierarchy(transform, matches, depthFirst);
}

bool HasParent(const Transform& transform, Ref<Transform> parent, bool checkSelf) {
    if (!parent) return true;
    return transform.IsChildOf(*parent) && (checkSelf || &transform != parent.Get());
}

std::optional<std::vector<std::string>> GetHierarchyPathItems(const Transform& transform, Ref<Transform> root) {
    std::vector<std::string> names;
    // The root is compared before the null test: without a root the climb ends normally at the
    // top, and with one, null means it was never met.
    for (const Transform* at = &transform; at != root.Get(); at = at->Parent()) {
        if (!at) return std::nullopt;
        names.insert(names.begin(), NameOf(*at));
    }
    return names;
}

std::optional<std::string> GetHierarchyPath(const Transform& transform, Ref<Transform> root) {
    auto names = GetHierarchyPathItems(transform, root);
    if (!names) return std::nullopt;
    std::string path;
    for (const std::string& name : *names) path += "/" + name;
    // Takes off the leading slash, "/A/B" to "A/B"; an empty path stays empty.
    return path.erase(0, 1);
}

Matrix GetLocalToObjectMatrix(const Transform& transform, Ref<Transform> other) {
    // The right factor applies first: out to the world, then into `other`.
    return other ? Inverse(other->ToWorld()) * transform.ToWorld() : transform.ToWorld();
}
Matrix GetObjectToLocalMatrix(const Transform& transform, Ref<Transform> other) {
    Matrix toLocal = Inverse(transform.ToWorld());
    return other ? toLocal * other->ToWorld() : toLocal;
}
Matrix GetLocalToParentMatrix(const Transform& transform) {
    return Matrix::Of(transform.LocalPosition(), transform.LocalRotation(), transform.LocalScale());
}
Matrix GetParentToLocalMatrix(const Transform& transform) { return Inverse(GetLocalToParentMatrix(transform)); }

void RecursiveSetLayer(Transform& transform, std::string_view layerName) {
    int layer = Layers::Find(layerName);
    if (layer < 0)
        Log(LogLevel::Error, Format("RecursiveSetLayer(): layer \"{0}\" does not exist", layerName));
    else
        RecursiveSetLayer(transform, layer);
}
void RecursiveSetLayer(Transform& transform, int layer) {
    if (layer < 0 || layer >= Layers::Count)
        Log(LogLevel::Error, Format("RecursiveSetLayer(): layer {0} is out of the valid range [0..31]", layer));
    else
        WalkHierarchy(transform, [&](Transform& at) { at.Owner().layer = layer; });
}
void RecursiveSetTag(Transform& transform, const std::string& tag) {
    // This visitor returns nothing, so the walk can't end early.
    WalkHierarchy(transform, [&](Transform& at) { at.Owner().tag = tag; });
}

void ResetToParent(Transform& transform, Transform* parent, Vector3 position, Quaternion rotation, Vector3 scale) {
    // The parent goes first, because the local values set after it are relative to the new one.
    transform.SetParent(parent, false);
    transform.SetLocalPosition(position);
    transform.SetLocalRotation(rotation);
    transform.SetLocalScale(scale);
}

} // namespace Orvel::ToolKit
