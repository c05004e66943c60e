/*
 * Manages an object's components, its active state and walks through its tree. `SetActive` stores
 * the wish, and `Refresh` first works out the flags of the whole tree and then lets the components
 * of the changed objects follow. Their callbacks therefore see finished flags, but may themselves
 * add, switch or destroy objects while the walk goes on.
 */
#include "corvane/scene/SceneObject.h"

#include "corvane/scene/TimeAllowance.h"
#include "corvane/scene/World.h"

#include <algorithm>

namespace Corvane {

// Makes the component without any callback, so it can still be filled in; it wakes only once
// `Follow` is called, as `Add` does at once.
Component& SceneObject::AddAsleep(const TypeInfo& type) {
    RefuseWhileDying();
    if (!type.make || !type.Is(TypeOf<Component>())) throw Error(std::string(type.name) + " can't be put on an object");
    if (transform && type.Is(TypeOf<Transform>())) throw InvalidOperation(name + " has a transform already");
    auto* made = static_cast<Component*>(type.make());
    made->type = &type;
    made->owner = this;
    made->name = name;
    components.push_back(made);
    // Makes caches such as `NearestAbove` look again, since the new component may now be the
    // nearest.
    ++Transform::treeVersion;
    return *made;
}

Component& SceneObject::Add(const TypeInfo& type) {
    Component& added = AddAsleep(type);
    added.Follow();
    return added;
}

void SceneObject::SetActive(bool on) {
    // Switching off what is being destroyed is quietly ignored; switching it on throws.
    if (dying && !on) return;
    RefuseWhileDying();
    switchedOn = on;
    Refresh();
}

std::string SceneObject::Title() const {
    const Transform* parent = IsAlive() && transform ? transform->Parent() : nullptr;
    return parent ? parent->Owner().Title() + "/" + name : name;
}

void SceneObject::RefuseWhileDying() const {
    if (dying) throw InvalidOperation(Title() + " is being destroyed");
}

/// First the flags of the whole tree, then the callbacks. Those may change anything, so each looks at the flags anew.
void SceneObject::Refresh() {
    static std::vector<Ref<SceneObject>> spare; // so that switching allocates nothing
    // Taking the spare leaves an empty one behind, so a callback that switches another object gets
    // a list of its own.
    std::vector<Ref<SceneObject>> changed = std::exchange(spare, {});
    CollectChanged(changed);
    FollowAll(changed);
    changed.clear();
    spare = std::move(changed);
}

void SceneObject::CollectChanged(std::vector<Ref<SceneObject>>& changed) {
    const Transform* parent = transform->Parent();
    // A root follows `isLoaded` instead of a parent, which keeps templates inactive.
    bool now = switchedOn && !asleep && (parent ? parent->Owner().active : scene->isLoaded);
    // Nothing below can change either: an object switched on under an inactive parent stays
    // inactive, and so does its whole branch.
    if (now == active) return;
    active = now;
    changed.push_back(this);
    for (Transform* child : transform->Children()) child->Owner().CollectChanged(changed);
}

void SceneObject::FollowAll(const std::vector<Ref<SceneObject>>& changed) {
    const TimeAllowance::Round round;
    for (const Ref<SceneObject>& entry : changed) {
        // Null when an earlier callback has destroyed the object.
        SceneObject* object = entry.Get();
        if (!object) continue;
        // Counted by index and with the size read anew, because a callback may add components and
        // so move the vector's contents.
        for (std::size_t i = 0; i < object->components.size(); ++i) {
            // Before `Follow`, so routines have ended by the time `OnDisable` runs.
            if (!object->active) object->components[i]->StopRoutines();
            TimeAllowance::Begin(object->components[i]->Allowance());
            object->components[i]->Follow();
        }
    }
}

void SceneObject::MoveToScene(Scene& target) {
    if (scene == &target) return;
    Visit(Search::InactiveToo, [&](SceneObject& object) { object.scene = &target; });
}

void SceneObject::Visit(Search search, const std::function<void(SceneObject&)>& visit) const {
    VisitUntil(search, [&](SceneObject& object) {
        visit(object);
        return false;
    });
}

// Returns true as soon as a visitor does, which ends the whole walk. With `ActiveOnly`, an
// inactive object hides everything below it.
bool SceneObject::VisitUntil(Search search, const std::function<bool(SceneObject&)>& visit) const {
    if (search == Search::ActiveOnly && !active) return false;
    if (visit(const_cast<SceneObject&>(*this))) return true;
    for (std::size_t i = 0; i < transform->Children().size(); ++i) // a visitor may change the tree
        if (transform->Children()[i]->Owner().VisitUntil(search, visit)) return true;
    return false;
}

} // namespace Corvane
