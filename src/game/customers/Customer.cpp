/*
 * Runs a guest's visit from entry to exit. Initialize dresses it and starts Arrive; after
 * OnArrived, each call of SetNextDish starts a countdown in Update. A plate or a timeout clears
 * isWaiting and starts EatFood, which counts the result, waits for the reaction and hands over to
 * ReceiveDish. That either asks for more through OnReceivedDish or sends the guest away. Construct
 * has to come before the first dish ends, because the result is written to its data.
 */
#include "game/customers/Customer.h"

#include "corvane/assets/Assets.h"
#include "corvane/system/Random.h"
#include "corvane/ui/Canvas.h"
#include "game/ScreenSizeUtility.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/conveyor/FoodItem.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr Vector3 WayOut{-30, 0, 1};   // to the left, behind the others
constexpr float AngryPatience = 0.35f; // of the whole
constexpr float BossScale = 1.2f;
constexpr int HighlightedSortingOrder = 8;

void Customer::Construct(MiniGameFinishEventData& data) { finishData = &data; }

void Customer::Initialize(int dishes, float newPatience, Vector3 place, bool boss) {
    collider->enabled = false;
    wantedDishes = dishes;
    maxPatience = newPatience;
    arrivePosition = place;
    isBoss = boss;
    SetUpAppearance();
    Run(Arrive());
}

void Customer::SetUpAppearance() {
    customerUI->Initialize(*this);
    customerUI->Owner().SetActive(false);
    customerAnimator->RandomizeSkin();

    Skeleton& art = customerAnimator->CustomerArt();
    float scale = 1;
    if (isBoss) {
        art.SetPicture("crown", bossCrown.Get());
        scale = BossScale;
    }
    if (ScreenSizeUtility::IsSlimScreen()) {
        Transform& bubble = customerUI->GetTransform();
        bubble.SetLocalPosition(bubble.LocalPosition() - Vector3(0, slimDisplayVerticalOffset));
        scale *= ScreenSizeUtility::SlimSizeScaleMultiplier;
    }
    // Multiplies the scale that the figure already has, so a second run would enlarge a boss
    // again. On a slim screen a boss gets 1.2 times the slim multiplier.
    art.GetTransform().SetLocalScale(art.GetTransform().LocalScale() * scale);
}

Routine Customer::Arrive() {
    co_yield Seconds(Random::Range(0.01f, 0.1f));
    co_yield customerAnimator->MoveTo(arrivePosition, true);
    isAtCounter = true;
    GetTransform().SetPosition(arrivePosition); // which may have moved meanwhile
    OnArrived();
}

void Customer::SetPlace(Vector3 place, float width) {
    arrivePosition = place;
    collider->size.x = width;
    // Before the arrival only the target changes, and Arrive puts the guest there at its end.
    if (isAtCounter) GetTransform().SetPosition(place);
}

void Customer::SetNextDish(Sprite& dish) {
    currentDish = &dish;
    patience = maxPatience;
    isWaiting = true;
    collider->enabled = true;
    if (isBoss) return; // the chef's table shows what it wants
    customerUI->SetFood(dish);
    customerUI->Owner().SetActive(true);
}

void Customer::SetPause(bool pause) { isPaused = pause; }

void Customer::Update() {
    if (isPaused || !isWaiting) return;
    patience -= Time().delta;
    // With 20 s of patience the anger begins below 7 s.
    if (patience < AngryPatience * maxPatience) customerAnimator->BecomeAngry().Forget();
    if (patience < 0) {
        isWaiting = false;
        // For a timeout EatFood only waits and plays no animation, so the angry one is started
        // here beside it.
        Run(EatFood(DishStatus::NotReceivedInTime));
        customerAnimator->AngryEmotion(true).Forget();
    }
    // In the frame of the timeout the first value is already below zero, so listeners have to cope
    // with that.
    OnPatienceChange(patience, maxPatience);
}

bool Customer::TryTakeItem(FoodItem& food) {
    if (!isWaiting) return false;
    // Cleared before anything else, so that neither a second plate nor the timeout can end the
    // same dish again.
    isWaiting = false;
    std::string dish = food.FoodItemName();
    customerAnimator->CustomerArt().SetPicture("dish", &Assets::Get<Sprite>(dish));
    foodFx->Play();
    OnFoodReceived();
    // The name of the food serves twice: as the key of the picture to load, and here for the
    // comparison with the name of the ordered sprite.
    Run(EatFood(dish == currentDish->name ? DishStatus::Correct : DishStatus::Incorrect));
    return true;
}

Routine Customer::EatFood(DishStatus status) {
    CountDish(status);
    collider->enabled = false;
    bool isCorrect = status == DishStatus::Correct;
    audio->PlayClip(isCorrect ? CustomerAudioClipId::Success : CustomerAudioClipId::Failure, false);
    customerUI->SetFoodIsCorrect(status);
    if (status == DishStatus::NotReceivedInTime)
        co_yield Seconds(1.5f);
    else
        co_yield customerAnimator->EatFood(isCorrect);
    ReceiveDish(status);
}

void Customer::CountDish(DishStatus status) {
    switch (status) {
    case DishStatus::Correct: ++finishData->correct; break;
    case DishStatus::Incorrect: ++finishData->inCorrect; break;
    case DishStatus::NotReceivedInTime: ++finishData->timeout; break;
    }
}

void Customer::ReceiveDish(DishStatus status) {
    bool isCorrect = status == DishStatus::Correct;
    // A timeout counts as incorrect here, though CountDish keeps it apart. Of 3 wanted dishes, 2
    // correct and 1 timed out make 3: the guest leaves, and IsSatisfied is false.
    ++(isCorrect ? correctDishes : incorrectDishes);
    if (correctDishes + incorrectDishes != wantedDishes) return OnReceivedDish(status);

    customerUI->Owner().SetActive(false);
    OnAllDishesReceived(correctDishes, isCorrect);
    // Cleared before it walks off, or SetPlace would pull it back to the counter.
    isAtCounter = false;
    Run(Leave());
    customerAnimator->MoveTo(arrivePosition + WayOut, false).Forget();
}

Routine Customer::Leave() {
    // A fixed time, not the end of the walk, which takes WalkTime, 2.3 s by default. Whoever
    // removes the guest at OnLeft may cut the walk short.
    co_yield Seconds(1.5f);
    OnLeft();
}

void Customer::TryClickCustomer(bool forceHappy) { customerAnimator->PlayActionAnimation(forceHappy).Forget(); }

void Customer::ProvokeAngryEmotion() { customerAnimator->AngryEmotion(false).Forget(); }

void Customer::HighlightCustomer(bool highlight) {
    int order = highlight ? HighlightedSortingOrder : 0;
    customerUI->Owner().Get<Canvas>()->sortingOrder = order;
    customerAnimator->CustomerArt().sortingOrder = order;
}

} // namespace Orvel::Yumbalo
