/*
 * Turns the state of the fingers into picking up, dragging, feeding and tapping, one step per
 * Tick. While a plate is held, only the finger that took it counts. When that lifts, the plate is
 * offered to what lies under the finger, and eaten or not it leaves the hand through DropHeldItem.
 */
#include "game/conveyor/DragNDropInput.h"

#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/physics/Physics2D.h"
#include "game/customers/IFeedable.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

/// What can be touched there, the topmost first.
static std::vector<Collider2D*> HitsAt(Vector2 finger) {
    const Camera* camera = Camera::Main();
    return camera ? Physics2D::At(*camera, finger) : std::vector<Collider2D*>();
}

void DragNDropInput::Tick() {
    // Forgotten without StopDrag, which would make a plate that is already off the belt jump.
    if (currentItem && !currentItem->IsDragged()) currentItem = {}; // its belt has taken it back
    if (Input::HasLostAll()) DropHeldItem();
    if (currentItem) holder->Follow(); // it may lift during a pause
    if (!Enabled) {
        isTapping = false; // what began before a pause is no tap after it
        return;
    }

    if (currentItem)
        holder->IsDown() ? Drag(holder->Position()) : Release(holder->Position());
    else if (std::optional<Finger> finger = Finger::First())
        PickUp(*finger);
    else if (std::exchange(isTapping, false))
        for (Collider2D* hit : HitsAt(Input::MousePosition())) // where the last finger has lifted
            if (auto* customer = hit->Owner().Get<IFeedable>()) customer->TryClickCustomer(false);
}

void DragNDropInput::PickUp(const Finger& finger) {
    isTapping = true;
    auto hits = HitsAt(finger.Position());
    // Only the topmost thing counts, so a plate under something else stays put. This runs at each
    // Tick while the finger holds nothing, so one that slides onto a plate still takes it.
    FoodItem* item = hits.empty() ? nullptr : hits.front()->Owner().Get<FoodItem>();
    if (!item || !item->IsDraggable) return;
    isTapping = false;
    currentItem = item;
    holder = finger;
    item->StartDrag();
    OnPickUpItem(finger.Position(), *item);
}

void DragNDropInput::Drag(Vector2 finger) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    Transform& plate = currentItem->GetTransform();
    Vector3 place = camera->ScreenToWorldPoint(finger);
    plate.SetPosition({place.x, place.y, plate.Position().z});
    OnDragItem(finger, *currentItem);
}

void DragNDropInput::Release(Vector2 finger) {
    FoodItem& item = *currentItem;
    OnReleaseItem(item.GetTransform().Position(), item);
    for (Collider2D* hit : HitsAt(finger)) {
        auto* target = hit->Owner().Get<IFeedable>();
        if (!target || target->IsBoss() || !target->TryTakeItem(item)) continue;
        // Has to come before DropHeldItem, because StopDrag sends a plate that isn't eaten back to
        // the belt.
        item.EatIt();
        break;
    }
    DropHeldItem();
}

void DragNDropInput::DropHeldItem() {
    // Emptied first, so a listener of OnPickUp that calls this again finds nothing to drop.
    if (FoodItem* item = std::exchange(currentItem, {}).Get()) item->StopDrag();
}

} // namespace Orvel::Yumbalo
