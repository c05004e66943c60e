#pragma once
#include "corvane/animation/ParticleSystem.h"
#include "corvane/core/Event.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/physics/Collider2D.h"
#include "game/customers/CustomerAnimator.h"
#include "game/customers/CustomerUI.h"

namespace Orvel::Yumbalo {

struct MiniGameFinishEventData;

/// A guest at the counter: walks in, orders dishes one after another, waits for each, and leaves. Its mouth is about
/// one unit above its position.
class Customer : public Corvane::Component, public IFeedable {
    FIELDS(Customer, collider, customerUI, customerAnimator, foodFx, bossCrown, audio, slimDisplayVerticalOffset)
public:
    Corvane::Event<> OnArrived;
    Corvane::Event<> OnLeft; // 1.5 s after the last dish
    Corvane::Event<> OnFoodReceived;
    Corvane::Event<int, bool> OnAllDishesReceived; // correct dishes, whether the last one was
    Corvane::Event<DishStatus> OnReceivedDish;     // every dish but the last
    Corvane::Event<float, float> OnPatienceChange; // what is left, and of how much

    void Construct(MiniGameFinishEventData& finishData);
    /// Sends it in. It wants `dishes` dishes and waits `patience` seconds for each.
    void Initialize(int dishes, float patience, Corvane::Vector3 arrivePosition, bool isBoss);
    /// Where it stands from now on, unless it is leaving, and how wide the area is in which it takes plates.
    void SetPlace(Corvane::Vector3 place, float width);
    /// It orders this and begins to wait.
    void SetNextDish(Corvane::Sprite& dish);
    /// Holds its patience.
    void SetPause(bool pause);
    void ProvokeAngryEmotion();
    /// Above or below the dimmer of the introduction.
    void HighlightCustomer(bool highlight);

    /// While it waits for a dish it takes any plate; it eats a wrong one, too.
    bool TryTakeItem(FoodItem& food) override;
    bool IsBoss() const override { return isBoss; }
    void TryClickCustomer(bool forceHappy) override;

    bool IsSatisfied() const { return correctDishes == wantedDishes; } // every dish was correct
    bool IsWaiting() const { return isWaiting; }                       // for a dish, now
    Corvane::Sprite* CurrentDish() const { return currentDish.Get(); }
    CustomerAudio& Audio() const { return *audio; }
    CustomerAnimator& Animator() const { return *customerAnimator; }

protected:
    void Update() override;

private:
    void SetUpAppearance();
    Corvane::Routine Arrive();
    Corvane::Routine EatFood(DishStatus status);
    Corvane::Routine Leave();
    void CountDish(DishStatus status);
    void ReceiveDish(DishStatus status);

    Corvane::Ref<Corvane::BoxCollider2D> collider; // on while it waits for a dish
    Corvane::Ref<CustomerUI> customerUI;
    Corvane::Ref<CustomerAnimator> customerAnimator;
    Corvane::Ref<Corvane::ParticleSystem> foodFx;
    Corvane::Ref<Corvane::Sprite> bossCrown;
    Corvane::Ref<CustomerAudio> audio;
    float slimDisplayVerticalOffset = 0.5f; // how far the bubble goes down on a slim screen

    Corvane::Injected<MiniGameFinishEventData> finishData;
    Corvane::Vector3 arrivePosition;
    int wantedDishes = 0, correctDishes = 0, incorrectDishes = 0;
    float maxPatience = 0, patience = 0; // seconds
    Corvane::Ref<Corvane::Sprite> currentDish;
    bool isBoss = false, isAtCounter = false, isWaiting = false, isPaused = false;
};

} // namespace Orvel::Yumbalo
