/*
 * Finds the transforms below a given one that pass a filter of layer, tag and name.
 * FilteredChildren walks the tree and puts its objects to CanPass, which can invert the answer of
 * Matches; WalkFiltered runs an action on what comes out.
 */
#include "scenario/tree/GameObjectGroup.h"

#include "foundation/scene/GameObjectExtensions.h"

#include <regex>

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

struct GameObjectGroup::Pattern {
    std::string text;
    std::regex compiled;
};

const GameObjectGroup::Pattern& GameObjectGroup::NameAsPattern() const {
    // Compiling is costly and a walk asks for many objects, so it is done only for a changed name.
    // A bad pattern throws before the assignment, which leaves the former one in place.
    if (!pattern || pattern->text != FilterName)
        pattern = std::make_shared<const Pattern>(Pattern{FilterName, std::regex(FilterName)});
    return *pattern;
}

bool GameObjectGroup::Matches(const SceneObject& object) const {
    // Layer 3 passes a mask of 8, as 8 >> 3 & 1 is 1.
    if (!(FilterLayers >> object.layer & 1)) return false;
    if (!FilterTag.empty() && object.tag != FilterTag) return false;
    if (FilterName.empty()) return true;
    const std::string subject = FilterPath ? GetHierarchyPath(object) : object.name;
    if (FilterRegex) return std::regex_search(subject, NameAsPattern().compiled);
    // A path needs only to contain the text, as "Arm" in "Body/Arm/Hand"; a name must equal it.
    return FilterPath ? subject.find(FilterName) != subject.npos : subject == FilterName;
}

Sequence<Ref<Transform>> GameObjectGroup::FilteredChildren(Ref<Transform> fromTransform) const {
    const Ref<Transform> from = fromTransform ? fromTransform : &GetTransform();
    return Sequence<Ref<Transform>>([group = Ref(this), from]() -> Walk<Ref<Transform>> {
        // The caller runs between yields and may change the hierarchy, so the walk goes over a
        // copy and tests the child again afterwards.
        const std::vector<Ref<Transform>> children(from->Children().begin(), from->Children().end());
        for (const Ref<Transform>& child : children) {
            if (child && group->CanPass(child->Owner())) co_yield child;
            // Goes below a child that failed the filter too.
            if (child && group->FilterChildren)
                for (const Ref<Transform>& below : group->FilteredChildren(child)) co_yield below;
        }
    });
}

void GameObjectGroup::WalkFiltered(const std::function<void(Transform&)>& action, Ref<Transform> fromTransform) const {
    for (const Ref<Transform>& member : FilteredChildren(fromTransform)) action(*member);
}

} // namespace Orvel::ToolKit::Scenario
