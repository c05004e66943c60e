/*
 * Keeps a component's callbacks in step with its object and its own switch. `Follow` compares the
 * state it should have with `awake` and `running`, and wakes it, joins it or lets it leave until
 * they agree. Joining and leaving also change the world's frame lists.
 */
#include "corvane/scene/Component.h"

#include "corvane/scene/TimeAllowance.h"
#include "corvane/scene/World.h"

namespace Corvane {

Switch& Switch::operator=(bool value) {
    on = value;
    if (component.owner) component.Follow();
    return *this;
}

SceneObject& Component::Owner() const {
    if (!IsAlive()) Detail::ThrowNullReference(Type()->name, true);
    return *owner;
}
Transform& Component::GetTransform() const { return Owner().GetTransform(); }

std::string Component::Title() const {
    if (!owner) return name; // still being made
    return std::string(Type()->name) + " on " + (IsAlive() ? owner->Title() : name);
}

bool Component::CanRun() const { return !dying && IsAlive() && owner->IsActive(); }

void Component::Follow() {
    if (std::exchange(following, true)) return; // changed from inside its own callback: the loop below sees it
    while (!dying) {
        const bool onActive = owner->IsActive() && !(allowance && allowance->IsShutOut());
        // `awake` is set before the call, so a failing `Wake` isn't repeated. The loop then starts
        // over, because `Wake` may have switched things.
        if (onActive && !std::exchange(awake, awake || onActive)) {
            Guarded(*this, "Wake", [&] { Wake(); });
            continue;
        }
        bool should = onActive && enabled;
        if (should == running) break;
        // Set before the callback. If `OnEnable` sets `enabled` to false, the nested `Follow`
        // returns at once, and the next turn here finds the difference and leaves.
        running = should;
        should ? Join() : Leave();
    }
    following = false;
}

/// Enters or leaves the lists of what is called on it each frame.
void Component::ChangeLists(void (FrameList::*change)(Component&)) {
    // `FrameList::Remove` empties the slot that `places` names, so it may be called only for lists
    // that the component is in.
    const TypeInfo& type = *Type();
    if (type.Has(Callback::Update)) (world->updates.*change)(*this);
    if (type.Has(Callback::Animate)) (world->animations.*change)(*this);
    if (type.Has(Callback::LateUpdate)) (world->lateUpdates.*change)(*this);
    if (type.Has(Callback::Start) && !started) (world->starts.*change)(*this);
}

void Component::Join() {
    ChangeLists(&FrameList::Add);
    Guarded(*this, "OnEnable", [&] { OnEnable(); });
}

void Component::Leave() {
    ChangeLists(&FrameList::Remove);
    Guarded(*this, "OnDisable", [&] { OnDisable(); });
}

} // namespace Corvane
