#include "corvane/scene/Component.h"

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

bool Component::CanRun() const { return !dying && IsAlive() && owner->IsActive(); }

void Component::Follow() {
    if (std::exchange(following, true)) return; // changed from inside its own callback: the loop below sees it
    while (!dying) {
        bool onActive = owner->IsActive();
        if (onActive && !std::exchange(awake, awake || onActive)) {
            Guarded("Wake", [&] { Wake(); });
            continue;
        }
        bool should = onActive && enabled;
        if (should == running) break;
        running = should;
        should ? Join() : Leave();
    }
    following = false;
}

void Component::Join() {
    const TypeInfo& type = *Type();
    if (type.Has(Callback::Update)) world->updates.Add(*this);
    if (type.Has(Callback::Animate)) world->animations.Add(*this);
    if (type.Has(Callback::LateUpdate)) world->lateUpdates.Add(*this);
    if (type.Has(Callback::FixedUpdate)) world->fixedUpdates.Add(*this);
    if (type.Has(Callback::Start) && !started) world->starts.Add(*this);
    Guarded("OnEnable", [&] { OnEnable(); });
}

void Component::Leave() {
    const TypeInfo& type = *Type();
    if (type.Has(Callback::Update)) world->updates.Remove(*this);
    if (type.Has(Callback::Animate)) world->animations.Remove(*this);
    if (type.Has(Callback::LateUpdate)) world->lateUpdates.Remove(*this);
    if (type.Has(Callback::FixedUpdate)) world->fixedUpdates.Remove(*this);
    if (type.Has(Callback::Start) && !started) world->starts.Remove(*this);
    Guarded("OnDisable", [&] { OnDisable(); });
}

} // namespace Corvane
