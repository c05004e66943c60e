#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "game/conveyor/FoodItem.h"

namespace Orvel::Yumbalo {

/// One finger picks up a plate, drags it, and drops it on a customer or on the chef's table.
class DragNDropInput : public Corvane::ITickable {
public:
    DragNDropInput();

    // A screen position, but for the release the plate's place in the world.
    Corvane::Event<Corvane::Vector3, FoodItem&> OnPickUpItem, OnDragItem, OnReleaseItem;

    bool Enabled = true;
    /// Lets a held plate go back to its belt, feeding nobody.
    void DropHeldItem();
    void Tick() override;
};

} // namespace Orvel::Yumbalo
