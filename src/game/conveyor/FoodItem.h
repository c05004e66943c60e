#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/core/Event.h"
#include "corvane/graphics/SpriteRenderer.h"

namespace Orvel::Yumbalo {

/// What can be dragged onto a customer.
class IEatable {
public:
    virtual ~IEatable() = default;
    virtual std::string FoodItemName() const = 0;
    virtual void EatIt() = 0;
    virtual void StartDrag() = 0;
    virtual void ChangePosition(Corvane::Vector3 offset) = 0;
    virtual void StopDrag() = 0;
};

/// A plate with a dish. It rides on its belt; picked up, its place on the belt rides on without it, and let go it jumps
/// back there.
class FoodItem : public Corvane::Component, public IEatable {
    FIELDS(FoodItem, foodItemArt, plateArt, body)
public:
    Corvane::Event<bool> OnPickUp; // true when picked up, false when let go

    bool IsEaten = false;     // it leaves the belt at the belt's next step
    bool IsDraggable = false; // it may be picked up
    bool HasHelpHand = false;

    /// Makes it ready for a new ride. Without `art` it keeps its picture.
    void Initialize(Corvane::Sprite* art, bool bossLevel);
    /// Above or below the dimmer of the introduction, the whole plate.
    void Highlight(bool highlight);
    /// Whether a finger holds it. Taken off its belt, it is held no more.
    bool IsDragged() const { return isDragged; }
    /// Whether it is at its place on the belt, so neither held nor on its way back.
    bool IsAtItsPlace() const { return isSnapped; }

    /// The name of the dish's picture.
    std::string FoodItemName() const override;
    void EatIt() override { IsEaten = true; }
    void StartDrag() override;
    /// Moves it with its belt, or only its place there while it is away.
    void ChangePosition(Corvane::Vector3 offset) override;
    void StopDrag() override;

protected:
    void Wake() override;
    void OnDisable() override;

private:
    using Pose = std::function<void(Corvane::Transform& body, float way)>;
    void SetOrder();
    void JumpBack();
    void MoveBody(Pose pose, float seconds);

    Corvane::Ref<Corvane::SpriteRenderer> foodItemArt; // the dish; its own renderer when not set
    Corvane::Ref<Corvane::SceneObject> plateArt;       // what only a boss level shows
    Corvane::Ref<Corvane::Transform> body;             // what sways and bounces, if anything

    Corvane::Vector3 snapPosition; // its place on the belt
    Corvane::Vector3 bodyPosition; // at rest, in the plate
    bool isDragged = false;
    bool isSnapped = true; // it is at its place
    bool isHighlighted = false;
    Corvane::Tween jump, bodyMotion;
};

} // namespace Orvel::Yumbalo
