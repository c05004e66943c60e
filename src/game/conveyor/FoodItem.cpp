/*
 * Lets a plate ride, be dragged and jump back, while its place on the belt moves on in
 * snapPosition. The plate's own transform follows belt, finger or jump; the body inside it only
 * adds sway and squash on top. StartDrag takes the plate off its place, and the end of the jump
 * puts it back. Between two rides, OnDisable stops all motion and Initialize restores the flags.
 */
#include "game/conveyor/FoodItem.h"

#include "corvane/scene/SceneObject.h"

#include <algorithm>
#include <numbers>

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr float JumpHeight = 10;
constexpr float JumpSeconds = 0.5f;
constexpr int PlateOrder = 4, DishOrder = 5, LiftedOrder = 6, HighlightedOrder = 8;
constexpr float LiftedScale = 1.12f; // in the air it is nearer
constexpr float LiftSeconds = 0.6f, GlideSeconds = 0.15f;

static void PoseLifted(Transform& body, float way) {
    // Two full swings that die away: at way 0.125 the tilt is 9 * 0.875, about 7.9 degrees. The
    // size reaches 1.12 at way 0.2 and stays there.
    float swing = std::sin(way * 4 * std::numbers::pi_v<float>) * (1 - way);
    body.SetLocalEulerAngles({0, 0, 9 * swing});
    body.SetLocalScale(Vector3::One * (1 + (LiftedScale - 1) * std::min(1.0f, way * 5)));
}

static void PoseLanded(Transform& body, float way) {
    // Lands 1.16 wide and 0.8 high, stretches the other way at a third of the way, and ends at its
    // plain size.
    float squash = std::cos(way * 3 * std::numbers::pi_v<float>) * (1 - way) * (1 - way);
    body.SetLocalScale({1 + 0.16f * squash, 1 - 0.2f * squash, 1});
}

void FoodItem::Wake() {
    if (body) bodyPosition = body->LocalPosition();
}

void FoodItem::Initialize(Sprite* art, bool bossLevel) {
    if (!foodItemArt) foodItemArt = Owner().Get<SpriteRenderer>();
    if (art) foodItemArt->sprite = art;
    if (plateArt) plateArt->SetActive(bossLevel);
    jump.Kill();
    // A plate taken off its belt in the middle of a drag or jump comes back with both false, as
    // the killed jump can't set them. Highlight reads isSnapped, so it follows.
    isSnapped = IsDraggable = true;
    IsEaten = HasHelpHand = false;
    Highlight(false);
}

void FoodItem::Highlight(bool highlight) {
    isHighlighted = highlight;
    SetOrder();
}

/// Off its belt it lies above the other plates, and highlighted above everything.
void FoodItem::SetOrder() {
    // On the belt this gives 5 for the dish and 4 for the rest; off it 6 for both, highlighted 8
    // for both.
    const int raised = isHighlighted ? HighlightedOrder : isSnapped ? 0 : LiftedOrder;
    foodItemArt->sortingOrder = std::max(raised, DishOrder);
    if (!body) return;
    body->Owner().Visit(Search::InactiveToo, [&](SceneObject& object) {
        auto* part = object.Get<SpriteRenderer>();
        if (part && part != &*foodItemArt) part->sortingOrder = std::max(raised, PlateOrder);
    });
}

std::string FoodItem::FoodItemName() const {
    const Sprite* dish = foodItemArt ? foodItemArt->sprite.Get() : nullptr;
    return dish ? dish->name : "";
}

void FoodItem::ChangePosition(Vector3 offset) {
    if (!isSnapped) {
        snapPosition += offset;
        return;
    }
    // Read anew from the transform, so a call with no offset makes the present position its place.
    snapPosition = GetTransform().Position() + offset;
    GetTransform().SetPosition(snapPosition);
}

void FoodItem::StartDrag() {
    isDragged = true;
    isSnapped = false;
    SetOrder();
    // A finger may take it by its edge: the plate is at the finger at once, and what is seen glides there.
    MoveBody(
        [this, from = GetTransform().Position()](Transform& seen, float way) {
            PoseLifted(seen, way);
            // Gone at way 0.15 / 0.6 = 0.25. Halfway there, at 0.125, the body is still half the
            // distance behind.
            float behind = std::max(0.0f, 1 - way * LiftSeconds / GlideSeconds);
            Vector3 place = GetTransform().TransformPoint(bodyPosition);
            seen.SetPosition(place + (from - GetTransform().Position()) * behind);
        },
        LiftSeconds);
    OnPickUp(true);
}

void FoodItem::StopDrag() {
    // Not draggable until it has landed, or finger and jump would both move it.
    isDragged = IsDraggable = false;
    OnPickUp(false);
    if (!IsEaten) JumpBack();
}

void FoodItem::JumpBack() {
    // It aims at its place at every moment, so it lands there whatever the belt does meanwhile.
    auto fly = [this, from = GetTransform().Position()](float way) {
        Vector3 place = from + (snapPosition - from) * way;
        // The arc is highest at half the way, 10 units above the straight line, and 0 at both
        // ends.
        place.y += JumpHeight * 4 * way * (1 - way);
        GetTransform().SetPosition(place);
    };
    jump = Tweens::Value(this, 0, 1, JumpSeconds, fly).SetEase(Ease::Linear).OnComplete([this] {
        isSnapped = IsDraggable = true;
        SetOrder();
        MoveBody(PoseLanded, 0.45f);
    });
}

void FoodItem::MoveBody(Pose pose, float seconds) {
    if (!body) return;
    // A lift that still runs would write to the same transform as the landing.
    bodyMotion.Kill();
    bodyMotion =
        Tweens::Value(&*body, 0, 1, seconds, [body = body, pose = std::move(pose)](float way) { pose(*body, way); });
}

void FoodItem::OnDisable() {
    // This is how DragNDropInput learns that the plate is gone.
    isDragged = false;
    jump.Kill();
    bodyMotion.Kill();
    if (!body) return;
    // A killed motion leaves the body as it was at that moment, and the next ride would begin
    // tilted or stretched.
    body->SetLocalPosition(bodyPosition);
    body->SetLocalEulerAngles({});
    body->SetLocalScale(Vector3::One);
}

} // namespace Orvel::Yumbalo
