#include "scenario/text/ObjectPaths.h"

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
    if (valueName == rootName) return "";

    const auto down = SplitPath(valueName), up = SplitPath(rootName);
    const auto [firstDown, firstUp] = std::ranges::mismatch(down, up);
    std::string path = std::to_string(up.end() - firstUp).append(ClimbMark);
    for (auto name = firstDown; name != down.end(); ++name) path.append(name == firstDown ? "" : "/").append(*name);
    return path;
}

static Transform* Descend(Transform* at, std::string_view path, Budget* budget) {
    for (std::string_view name : SplitPath(path)) {
        if (!at) break;
        if (budget) budget->Spend(at->Children().size() * (1 + name.size() / Budget::Word));
        at = FindExact(*at, name);
    }
    return at;
}

static SceneObject* FindAnywhere(std::string_view path, Budget* budget) {
    if (budget) budget->Spend(Object::Count().living * (2 + path.size() / Budget::Word));
    if (SceneObject* active = world->FindByPath(path)) return active;
    for (const Ref<SceneObject>& named : SceneObjects::ByName(std::string(path))) return named.Get();
    return nullptr;
}

static SceneObject* Follow(const Ref<SceneObject>& root, std::string_view names, Budget* budget) {
    Transform* at = root ? &root->GetTransform() : nullptr;
    if (const std::size_t mark = names.find(ClimbMark); mark != names.npos) {
        for (int levels = TryFromText<int>(names.substr(0, mark)).value_or(0); levels > 0 && at; --levels)
            at = at->Parent();
        names.remove_prefix(mark + ClimbMark.size());
        names = names.substr(0, names.find(ClimbMark));
    }
    if (names.empty()) return at ? &at->Owner() : nullptr;
    Transform* found = Descend(at, names, budget);
    return found ? &found->Owner() : FindAnywhere(names, budget);
}

SceneObject* RestorePath(Ref<SceneObject> root, std::optional<std::string_view> path, Budget* budget) {
    SceneObject* found = path ? Follow(root, *path, budget) : nullptr;
    const AssetSource* bundle = root ? SceneReader::BundleOf(*root) : nullptr;
    return found && bundle && SceneReader::BundleOf(*found) != bundle ? nullptr : found;
}

} // namespace Orvel::ToolKit::Scenario
