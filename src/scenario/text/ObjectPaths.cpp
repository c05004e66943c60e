/*
 * Describes the way between two scene objects as text and finds the object again from it.
 * GeneratePath works on the full names of both and keeps only where they part. RestorePath leads
 * through Follow, which climbs, descends by name, and turns to a search of the whole world when
 * that way ends nowhere or outside the bundle.
 */
#include "scenario/text/ObjectPaths.h"

#include "corvane/scene/EndsWithPath.h"
#include "corvane/scene/SceneReader.h"
#include "foundation/scene/SceneObjects.h"
#include "foundation/scene/TransformExtensions.h"
#include "foundation/text/ConversionExtensions.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

static constexpr std::string_view ClimbMark = "☺";

std::optional<std::string> GeneratePath(Ref<SceneObject> value, Ref<SceneObject> root) {
    if (!value || !root) return std::nullopt;
    const std::string valueName = GetFullName(*value), rootName = GetFullName(*root);
    // Only names are compared, so another object with the same full name also gets the empty path,
    // which leads back to the root.
    if (valueName == rootName) return "";

    const auto down = SplitPath(valueName), up = SplitPath(rootName);
    // From "A/B/C" to "A/D/E" the names part after "A": two are left of the root's, so the path is
    // "2☺D/E".
    const auto [firstDown, firstUp] = std::ranges::mismatch(down, up);
    std::string path = std::to_string(up.end() - firstUp).append(ClimbMark);
    for (auto name = firstDown; name != down.end(); ++name) path.append(name == firstDown ? "" : "/").append(*name);
    return path;
}

static bool IsIn(const AssetSource* bundle, const SceneObject& object) {
    return !bundle || SceneReader::BundleOf(object) == bundle;
}

static Transform* Descend(Transform* at, std::string_view path, Budget* budget) {
    for (std::string_view name : SplitPath(path)) {
        if (!at) break;
        // Paid before the children are searched, by their number and the length of the name.
        if (budget) budget->Spend(at->Children().size() * (1 + name.size() / Budget::Word));
        at = FindExact(*at, name);
    }
    return at;
}

/// Only in a bundle, unless that is null.
static SceneObject* FindAnywhere(std::string_view path, const AssetSource* bundle, Budget* budget) {
    // The price counts all living objects, even if the search ends at the first.
    if (budget) budget->Spend(Object::Count().living * (2 + path.size() / Budget::Word));
    SceneObject* found = nullptr;
    auto isFound = [&](SceneObject& object) {
        if (IsIn(bundle, object) && EndsWithPath(object, path)) found = &object;
        return found != nullptr;
    };
    if (world->VisitUntil(Search::ActiveOnly, isFound)) return found;
    for (const Ref<SceneObject>& named : SceneObjects::ByName(std::string(path)))
        if (IsIn(bundle, *named)) return named.Get();
    return nullptr;
}

static SceneObject* Follow(const Ref<SceneObject>& root, std::string_view names, const AssetSource* bundle,
                           Budget* budget) {
    Transform* at = root ? &root->GetTransform() : nullptr;
    if (const std::size_t mark = names.find(ClimbMark); mark != names.npos) {
        // A count that is no number climbs nothing. Climbing past the top leaves `at` null, so
        // Descend finds nothing and the names are looked for anywhere.
        for (int levels = TryFromText<int>(names.substr(0, mark)).value_or(0); levels > 0 && at; --levels)
            at = at->Parent();
        names.remove_prefix(mark + ClimbMark.size());
        // The names end at a second mark: "1☺Arm☺Hand" descends to "Arm" only.
        names = names.substr(0, names.find(ClimbMark));
    }
    Transform* found = names.empty() ? at : Descend(at, names, budget);
    if (found && IsIn(bundle, found->Owner())) return &found->Owner();
    // A bare climb that fails has no names to search for, so it ends in null.
    return names.empty() ? nullptr : FindAnywhere(names, bundle, budget);
}

SceneObject* RestorePath(Ref<SceneObject> root, std::optional<std::string_view> path, Budget* budget) {
    const AssetSource* bundle = root ? SceneReader::BundleOf(*root) : nullptr;
    return path ? Follow(root, *path, bundle, budget) : nullptr;
}

} // namespace Orvel::ToolKit::Scenario
