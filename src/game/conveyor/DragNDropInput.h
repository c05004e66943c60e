#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "corvane/input/Finger.h"
#include "game/conveyor/FoodItem.h"

namespace Orvel::Yumbalo {

/// The first finger on the screen picks up a plate, drags it, and drops it on a customer or on the chef's table,
/// whatever other fingers do meanwhile. A tap makes a customer do something funny.
class DragNDropInput : public Corvane::ITickable {
public:
    // A screen position, but for the release the plate's place in the world.
    Corvane::Event<Corvane::Vector3, FoodItem&> OnPickUpItem, OnDragItem, OnReleaseItem;

    bool Enabled = true; // off, a held plate stays where it is
    /// Lets a held plate go back to its belt, feeding nobody.
    void DropHeldItem();
    void Tick() override;

private:
    void PickUp(const Corvane::Finger& finger);
    void Drag(Corvane::Vector2 finger);
    void Release(Corvane::Vector2 finger);

    Corvane::Ref<FoodItem> currentItem;    // the held one
    std::optional<Corvane::Finger> holder; // the finger that took it
    bool isTapping = false;                // the finger is down and holds nothing
};

} // namespace Orvel::Yumbalo
