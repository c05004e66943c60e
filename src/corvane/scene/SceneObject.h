#pragma once
#include "corvane/scene/Scene.h"
#include "corvane/scene/Transform.h"

#include <functional>

namespace Corvane {

enum class Search { ActiveOnly, InactiveToo };

/// An object of a scene: a name, a place in the tree, and the components that make it what it is. It owns them; the
/// world owns it. Make one with World::Create or by copying a template.
class SceneObject final : public Object {
public:
    Transform& GetTransform() const { return *transform; }

    /// Adds a component, which wakes inside this call if the object is active. Container::Add injects it before.
    template<class T> T& Add() { return static_cast<T&>(Add(TypeOf<T>())); }
    Component& Add(const TypeInfo& type);

    /// The first component of a class or interface, or null. It walks the list: look up once, not every frame.
    template<class T> T* Get() const {
        for (Component* component : components)
            if (auto* found = dynamic_cast<T*>(component)) return found;
        return nullptr;
    }
    template<class T> std::vector<T*> GetAll() const;
    /// The same here or on the nearest object above.
    template<class T> T* GetInParents() const {
        for (Transform* at = transform; at; at = at->Parent())
            if (T* found = at->Owner().Get<T>()) return found;
        return nullptr;
    }
    /// The same here or below, the parent before its children.
    template<class T> T* GetInChildren(Search search = Search::ActiveOnly) const {
        T* found = nullptr;
        VisitUntil(search, [&](SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
        return found;
    }
    template<class T> std::vector<T*> GetAllInChildren(Search search = Search::ActiveOnly) const;
    const std::vector<Component*>& Components() const { return components; }

    /// Its own switch; it is active when those above are on, too. Switching off what is being destroyed does nothing.
    void SetActive(bool active);
    bool IsSwitchedOn() const { return switchedOn; }
    bool IsActive() const { return active; }

    /// Calls `visit` for this and all below, parents first; inactive objects and what is below them only if asked.
    void Visit(Search search, const std::function<void(SceneObject&)>& visit) const;
    /// The same until `visit` returns true; tells whether it did.
    bool VisitUntil(Search search, const std::function<bool(SceneObject&)>& visit) const;

    /// Its name behind those of all above it: "Room/Bear(Clone)".
    std::string Title() const override;

    std::string tag;
    int layer = 0; // 0 to 31
    Scene* scene = nullptr;

private:
    friend class Assets;
    friend class Container;
    friend class Transform;
    friend class World;
    friend class SceneReader;

    SceneObject() = default;
    template<class T> friend T* Build();
    Component& AddAsleep(const TypeInfo& type);
    void MoveToScene(Scene& target);
    void Refresh();
    void CollectChanged(std::vector<Ref<SceneObject>>& changed);
    static void FollowAll(const std::vector<Ref<SceneObject>>& changed);
    void RefuseWhileDying() const;

    Transform* transform = nullptr;
    std::vector<Component*> components;
    AssetOrigin* origin = nullptr; // the scene or template that it, or its original, was read from
    AssetHold hold;                // on that, unless it is a part of the template itself
    bool switchedOn = true, active = false, dying = false;
    bool asleep = false; // still being made: nothing of it wakes yet
};

template<class T> std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> all;
    for (Component* component : components)
        if (auto* found = dynamic_cast<T*>(component)) all.push_back(found);
    return all;
}
template<class T> std::vector<T*> SceneObject::GetAllInChildren(Search search) const {
    std::vector<T*> all;
    Visit(search, [&](SceneObject& object) {
        for (T* found : object.GetAll<T>()) all.push_back(found);
    });
    return all;
}

/// An object as a T: itself, or, for a scene object, its first component that is one. Null when there is none.
template<class T> T* FindOn(Object& object) {
    if (auto* found = dynamic_cast<T*>(&object)) return found;
    auto* sceneObject = dynamic_cast<SceneObject*>(&object);
    return sceneObject ? sceneObject->Get<T>() : nullptr;
}

} // namespace Corvane
