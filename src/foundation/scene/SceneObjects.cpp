/*
 * Finds objects across the loaded scenes and, when inactive ones are wanted, the templates. Visit
 * feeds the All query, which the searches by name and tag filter; Roots reads the scenes' own
 * lists.
 */
#include "foundation/scene/SceneObjects.h"

#include "corvane/scene/SceneReader.h"

namespace Orvel::ToolKit {

using namespace Corvane;

void SceneObjects::Detail::Visit(bool includeInactive, const std::function<void(SceneObject&)>& visit) {
    world->Visit(includeInactive ? Search::InactiveToo : Search::ActiveOnly, visit);
    if (!includeInactive) return;
    for (Transform* root : world->Templates().roots) root->Owner().Visit(Search::InactiveToo, visit);
}

static Sequence<Ref<SceneObject>> Where(std::string SceneObject::* field, std::string value, bool includeInactive) {
    // Captures by value, because the walk runs after Where has returned.
    return Sequence<Ref<SceneObject>>([=]() -> Walk<Ref<SceneObject>> {
        for (const Ref<SceneObject>& each : SceneObjects::All(includeInactive))
            if (*each.*field == value) co_yield each;
    });
}
Sequence<Ref<SceneObject>> SceneObjects::ByName(std::string name, bool includeInactive) {
    return Where(&SceneObject::name, std::move(name), includeInactive);
}
Sequence<Ref<SceneObject>> SceneObjects::ByTag(std::string tag, bool includeInactive) {
    return Where(&SceneObject::tag, std::move(tag), includeInactive);
}

SceneObject* SceneObjects::OwnByName(std::string name) {
    // Asks for active objects only, which leaves templates out, and skips those that came from a
    // bundle.
    for (const Ref<SceneObject>& named : ByName(std::move(name), false))
        if (!SceneReader::BundleOf(*named)) return named.Get();
    return nullptr;
}

Sequence<Ref<SceneObject>> SceneObjects::Roots(bool includeInactive) {
    return Sequence<Ref<SceneObject>>([includeInactive]() -> Walk<Ref<SceneObject>> {
        // The index is checked against the size anew at each step, as an iterator might not
        // outlive a change to the list. The roots are copied for the same reason, and each is
        // tested when its turn comes.
        for (std::size_t i = 0; i < world->Scenes().size(); ++i) { // they may change during the walk
            const Scene& scene = *world->Scenes()[i];
            if (!scene.isLoaded) continue;
            for (const Ref<Transform>& root : std::vector<Ref<Transform>>(scene.roots.begin(), scene.roots.end()))
                if (root && (includeInactive || root->Owner().IsSwitchedOn())) co_yield &root->Owner();
        }
    });
}

} // namespace Orvel::ToolKit
