#pragma once
#include "corvane/core/Event.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/scene/Component.h"
#include "game/customers/IFeedable.h"

namespace Orvel::Yumbalo {

class CustomerAnimator;
class CustomerAudio;
struct MiniGameFinishEventData;

/// A guest at the counter: walks in, orders dishes one after another, waits for each, and leaves.
class Customer : public Corvane::Component, public IFeedable {
    FIELDS(Customer)
public:
    Corvane::Event<> OnArrived;
    Corvane::Event<> OnLeft; // 1.5 s after the last dish
    Corvane::Event<> OnFoodReceived;
    Corvane::Event<int, bool> OnAllDishesReceived; // correct dishes, whether the last one was
    Corvane::Event<DishStatus> OnReceivedDish;     // every dish but the last
    Corvane::Event<float, float> OnPatienceChange; // what is left, and of how much

    void Construct(MiniGameFinishEventData& finishData);
    void Initialize(int dishes, float patience, Corvane::Vector3 arrivePosition, bool isBoss);
    void SetNextDish(Corvane::Sprite& dish);
    void SetPause(bool pause);
    void ProvokeAngryEmotion();
    /// Above or below the dimmer of the introduction.
    void HighlightCustomer(bool highlight);

    bool TryTakeItem(FoodItem& food) override;
    bool IsBoss() const override;
    void TryClickCustomer(bool forceHappy) override;

    bool IsSatisfied() const; // every dish was correct
    bool IsWaiting() const;   // for a dish, now
    Corvane::Sprite* CurrentDish() const;
    CustomerAudio& Audio() const;
    CustomerAnimator& Animator() const;
};

} // namespace Orvel::Yumbalo
