#pragma once
#include "corvane/core/Sequence.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/scene/SceneObject.h"

#include <string>
#include <string_view>

namespace Orvel::ToolKit {

// What starts from an object starts from any component on it, too. Sequences look anew each time somebody walks over
// them, and skip what has been destroyed when the walk reaches it.

/// All components of a class or interface on this object alone, or just the first one.
template<class T> Corvane::Sequence<Corvane::Ref<T>> EnumerateComponents(const Corvane::SceneObject& gameObject,
                                                                         bool multicomponent = true) {
    using namespace Corvane;
    return Sequence<Ref<T>>([object = Ref(&gameObject), multicomponent]() -> Walk<Ref<T>> {
        std::vector<T*> present = object->template GetAll<T>();
        if (!multicomponent && present.size() > 1) present.resize(1);
        for (const Ref<T>& component : std::vector<Ref<T>>(present.begin(), present.end()))
            if (component) co_yield component;
    });
}
template<class T> Corvane::Sequence<Corvane::Ref<T>> EnumerateComponents(const Corvane::Component& component,
                                                                         bool multicomponent = true) {
    return EnumerateComponents<T>(component.Owner(), multicomponent);
}
/// The same for a class that is only known at run time.
Corvane::Sequence<Corvane::Ref<Corvane::Component>>
EnumerateComponents(const Corvane::SceneObject& gameObject, const Corvane::TypeInfo& type, bool multicomponent = true);
inline Corvane::Sequence<Corvane::Ref<Corvane::Component>>
EnumerateComponents(const Corvane::Component& component, const Corvane::TypeInfo& type, bool multicomponent = true) {
    return EnumerateComponents(component.Owner(), type, multicomponent);
}
/// The same for a list or sequence of objects or components, one after another.
template<class T, class Range>
Corvane::Sequence<Corvane::Ref<T>> ToComponents(Range objects, bool multicomponent = true) {
    using namespace Corvane;
    return Sequence<Ref<T>>([objects, multicomponent]() -> Walk<Ref<T>> {
        for (const auto& each : objects)
            if (Ref object = each)
                for (const Ref<T>& component : EnumerateComponents<T>(*object, multicomponent)) co_yield component;
    });
}
/// The object of each component; one that has several of them comes several times.
template<class Range> Corvane::Sequence<Corvane::Ref<Corvane::SceneObject>> ToGameObjects(Range components) {
    using namespace Corvane;
    return Sequence<Ref<SceneObject>>([components]() -> Walk<Ref<SceneObject>> {
        for (const auto& each : components)
            if (Ref component = each) co_yield &component->Owner();
    });
}

/// The first component of a class, which is added if there is none.
template<class T> T& EnsureComponent(Corvane::SceneObject& gameObject) {
    T* found = gameObject.Get<T>();
    return found ? *found : gameObject.Add<T>();
}
template<class T> T& EnsureComponent(Corvane::Component& component) { return EnsureComponent<T>(component.Owner()); }
Corvane::Component& EnsureComponent(Corvane::SceneObject& gameObject, const Corvane::TypeInfo& type);
inline Corvane::Component& EnsureComponent(Corvane::Component& component, const Corvane::TypeInfo& type) {
    return EnsureComponent(component.Owner(), type);
}

/// Calls back for each component of a class here and below, or here and above, on inactive objects too.
template<class T, class Callback> void ForComponentsInChildren(Corvane::SceneObject& gameObject, Callback callback) {
    for (T* component : gameObject.GetAllInChildren<T>(Corvane::Search::InactiveToo)) callback(*component);
}
template<class T, class Callback> void ForComponentsInParents(Corvane::SceneObject& gameObject, Callback callback) {
    for (auto* at = &gameObject.GetTransform(); at; at = at->Parent())
        for (T* component : at->Owner().template GetAll<T>()) callback(*component);
}

/// The mesh that this object shows, or null; a skinned one counts before a plain one.
Corvane::Mesh* GetRendererMesh(const Corvane::SceneObject& gameObject);
/// Does nothing for an object that can't show one.
void SetRendererMesh(Corvane::SceneObject& gameObject, Corvane::Ref<Corvane::Mesh> mesh);

/// The first object here or below with exactly this name, inactive ones included, each before its children; or null.
Corvane::SceneObject* FindChild(Corvane::SceneObject& gameObject, std::string_view name);
/// The names from the topmost object above down to this one, with "/" between them.
std::string GetFullName(const Corvane::SceneObject& gameObject);
inline std::string GetHierarchyPath(const Corvane::SceneObject& gameObject) { return GetFullName(gameObject); }
/// The topmost object above, or this one.
Corvane::SceneObject& GetRoot(Corvane::SceneObject& gameObject);

} // namespace Orvel::ToolKit
