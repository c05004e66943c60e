#pragma once
#include "corvane/scene/World.h"
#include "foundation/scene/ComponentExtensions.h"
#include "foundation/scene/GameObjectExtensions.h"

namespace Orvel::ToolKit {

/// What there is in the whole program. The queries that include inactive objects also find those of loaded templates,
/// and pass over internal ones; they look at everything, so ask once, not every frame.
namespace SceneObjects {

using namespace Corvane;

namespace Detail {
void Visit(bool includeInactive, const std::function<void(SceneObject&)>& visit);
}

/// All components of a class or interface, or all scene objects.
template<class T = SceneObject> Sequence<Ref<T>> All(bool includeInactive = true) {
    return Sequence<Ref<T>>([includeInactive]() -> Walk<Ref<T>> {
        std::vector<Ref<T>> present;
        Detail::Visit(includeInactive, [&](SceneObject& object) {
            if constexpr (std::same_as<T, SceneObject>)
                present.push_back(&object);
            else
                for (T* component : object.GetAll<T>()) present.push_back(component);
        });
        for (const Ref<T>& each : present)
            if (each && !(includeInactive && dynamic_cast<const Object&>(*each).flags & Object::InternalFlags))
                co_yield each;
    });
}

Sequence<Ref<SceneObject>> ByName(std::string name, bool includeInactive = true);
Sequence<Ref<SceneObject>> ByTag(std::string tag, bool includeInactive = true);
/// An active object of the program's own, or null: for who puts something below it, since a bundle can give any name.
SceneObject* OwnByName(std::string name);

/// The topmost objects of the loaded scenes.
Sequence<Ref<SceneObject>> Roots(bool includeInactive = true);
/// The components on these alone.
template<class T> Sequence<Ref<T>> Roots(bool includeInactive = true, bool multicomponent = true) {
    return ToComponents<T>(Roots(includeInactive), multicomponent);
}

/// One component of a class, or null: the first on an active object, and itself enabled unless only objects count;
/// without such a one, the first of all.
template<class T> T* Any(bool includeInactive = true, bool checkOnlyGameObjects = true) {
    if (!includeInactive && checkOnlyGameObjects) return world->Find<T>();
    T* first = nullptr;
    for (const Ref<T>& each : All<T>(includeInactive)) {
        auto& component = dynamic_cast<Component&>(*each);
        if (checkOnlyGameObjects ? component.Owner().IsActive() : IsEnabled(&component, true)) return each.Get();
        if (!first) first = each.Get();
    }
    return first;
}

} // namespace SceneObjects

} // namespace Orvel::ToolKit
