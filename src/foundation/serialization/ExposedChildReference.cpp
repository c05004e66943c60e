#include "foundation/serialization/ExposedChildReference.h"

#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit {

std::vector<std::string> ChildPaths::GetHierarchyPath(const Transform& transform, Ref<Transform> root) {
    auto names = GetHierarchyPathItems(transform, root);
    if (!names) return {};
    names->insert(names->begin(), root ? root->Owner().name : "");
    return *names;
}

Transform* ChildPaths::Find(Ref<Transform> root, std::span<const std::string> path) {
    if (!root || path.empty()) return nullptr;
    Transform* exact = FindExact(*root, path.subspan(1), true);
    return exact ? exact : FindBestMatch(*root, path);
}

/// How many names fit from the end of the path on. A parent right below the root, or at the very top, doesn't count.
static std::size_t Score(const Transform& candidate, const Transform& root, std::span<const std::string> path) {
    std::size_t score = 1;
    for (const Transform* at = candidate.Parent(); at && score < path.size(); at = at->Parent(), ++score)
        if (at->Owner().name != path[path.size() - 1 - score] || !at->Parent() || at->Parent() == &root) break;
    return score;
}

Transform* ChildPaths::FindBestMatch(Transform& transform, std::span<const std::string> path) {
    if (path.empty()) return nullptr;
    Transform* best = nullptr;
    std::size_t bestScore = 0;
    auto consider = [&](Transform& at) {
        std::size_t score = at.Owner().name == path.back() ? Score(at, transform, path) : 0;
        if (score <= bestScore) return;
        best = &at;
        bestScore = score;
    };
    WalkHierarchy(transform, consider, false); // level by level, so of equals the nearest comes first
    return best;
}

} // namespace Orvel::ToolKit
