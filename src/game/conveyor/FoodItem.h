#pragma once
#include "corvane/core/Event.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/scene/Component.h"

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
    FIELDS(FoodItem)
public:
    Corvane::Event<bool> OnPickUp; // true when picked up, false when let go

    bool IsEaten = false;     // it leaves the belt at the belt's next step
    bool IsDraggable = false; // it may be picked up
    bool HasHelpHand = false;

    void Initialize(Corvane::Sprite* art, bool bossLevel);
    /// Above or below the dimmer of the introduction.
    void Highlight(bool highlight);

    std::string FoodItemName() const override;
    void EatIt() override;
    void StartDrag() override;
    void ChangePosition(Corvane::Vector3 offset) override;
    void StopDrag() override;
};

} // namespace Orvel::Yumbalo
