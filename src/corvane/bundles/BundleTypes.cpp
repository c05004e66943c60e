/*
 * Holds the lists of what bundle data may make, and checks against them. The libraries fill both
 * lists first. While a bundle is read, each type is checked before it is made, and the finished
 * template is checked as a whole.
 */
#include "corvane/bundles/BundleTypes.h"

#include "corvane/bundles/BundleLimits.h"
#include "corvane/scene/SceneObject.h"

#include <map>
#include <set>

namespace Corvane {

// Like the classes that they name, these are the same in every world.
static std::map<const TypeInfo*, std::function<std::size_t(const Component&)>> allowedComponents;
static std::set<const TypeInfo*> refusedRecords;

void Detail::AllowInBundles(const TypeInfo& component, std::function<std::size_t(const Component&)> check) {
    // The first entry for a type stays; a later one with another check changes nothing.
    allowedComponents.try_emplace(&component, std::move(check));
}
void Detail::RefuseInBundles(const TypeInfo& record) { refusedRecords.insert(&record); }

void RequireAllowedInBundles(const TypeInfo& type) {
    if (refusedRecords.contains(&type)) throw Error("a bundle may not call methods by name");
    // Types that are no components pass here unless they are refused above.
    if (type.Is(TypeOf<Component>()) && !allowedComponents.contains(&type))
        throw Error("a bundle may not make the component " + std::string(type.name));
}

/// Whoever looks for something upwards or downwards takes a step for each level.
constexpr std::size_t MostLevels = 40;

static std::size_t LevelOf(const SceneObject& object) {
    std::size_t level = 0;
    // The root has level 1. Counting stops at 41, which is enough to exceed the limit of 40
    // however deep the object lies.
    for (const Transform* at = &object.GetTransform(); at && level <= MostLevels; at = at->Parent()) ++level;
    return level;
}

void RequireAllowedInBundles(const SceneObject& root) {
    std::size_t components = 0, costly = 0;
    root.Visit(Search::InactiveToo, [&](const SceneObject& object) {
        if (!object.tag.empty()) throw Error("a bundle may not give the tag " + object.tag);
        BundleLimits::Check(LevelOf(object), MostLevels, "objects within each other");
        BundleLimits::Check(object.Components().size(), BundleLimits::ComponentsOfAnObject, "components on one object");
        BundleLimits::Check(components += object.Components().size(), BundleLimits::Components, "components");
        // at() throws for an unlisted type, so each component's type must have passed the other
        // overload. One without a check costs nothing.
        for (const Component* component : object.Components())
            if (const auto& check = allowedComponents.at(component->Type())) costly += check(*component);
    });
    BundleLimits::Check(costly, BundleLimits::CostlyComponents, "costly components");
}

} // namespace Corvane
