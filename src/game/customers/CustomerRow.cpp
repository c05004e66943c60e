/*
 * Runs one row as a chain of events. SpawnCustomer lets a customer walk in, HandleArrival makes it
 * the current one and asks for its first dish, and each received dish asks for another. When all
 * are done the coins are paid and the next customer, if any, is sent in. The old one is reported
 * when it leaves or when its successor arrives, whichever is first. Initialize has to come before
 * SpawnFirstCustomer, which reads the model.
 */
#include "game/customers/CustomerRow.h"

#include "corvane/core/Container.h"
#include "corvane/scene/World.h"
#include "corvane/system/Random.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/tutorial/TutorialModel.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr Vector3 SpawnOffset{28, 0, 1}; // from the right, behind those who sit there

/// A whole number up to `range` more or less.
static int Vary(int range) { return Random::Range(-range, range + 1); }

void CustomerRow::Initialize(IGameplayModel& model, TutorialModel& tutorial, IAudioManager& audio,
                             ChefDishesManager& chefTable, IVibrationManager& vibration) {
    gameplayModel = &model;
    tutorialModel = &tutorial;
    audioManager = &audio;
    chefDishesManager = &chefTable;
    vibrationManager = &vibration;
    model.OnPause.Add(this, &CustomerRow::HandlePause);
}

void CustomerRow::OnDestroy() {
    // One that is still walking in has no report to make, so it is simply destroyed; the current
    // one goes through ReleaseCurrentCustomer.
    if (newCustomer && newCustomer != currentCustomer) world->Destroy(&newCustomer->Owner());
    ReleaseCurrentCustomer();
}

void CustomerRow::Fit(float newWidth) {
    width = newWidth;
    // Before the first customer there is nobody to move; SpawnCustomer then uses the stored width.
    if (newCustomer) newCustomer->SetPlace(GetTransform().Position(), width);
}

void CustomerRow::SpawnFirstCustomer() {
    const CustomerSettings& settings = gameplayModel->CustomerConfig();
    // With a count of 3 and a variation of 1 this gives 2, 3 or 4. It must be at least 1: from 0
    // the first customer would still come and bring the count to -1, which AllCustomersServed
    // doesn't accept.
    customersLeft = std::clamp(settings.customersPerRowCount + Vary(settings.customerPerRowRand), 1, 100);
    SpawnCustomer();
}

void CustomerRow::SpawnCustomer() {
    const CustomerSettings& settings = gameplayModel->CustomerConfig();
    Vector3 place = GetTransform().Position();
    SceneObject& object = Owner().scene->container->Copy(PickTemplate().Owner());
    object.GetTransform().SetPosition(place + SpawnOffset);
    // Registered at the spawn, not at the arrival, under the name by which PickTemplate compares
    // types.
    gameplayModel->RegisterCustomer(object.name);

    newCustomer = object.Get<Customer>();
    newCustomer->OnArrived.Add(this, &CustomerRow::HandleArrival);
    int dishes = settings.platesPerCustomer + Vary(settings.platesPerCustomerRand);
    float patience =
        settings.customerPatience + Random::Range(-settings.patienceRandomRange, settings.patienceRandomRange);
    newCustomer->Initialize(dishes, patience, place, gameplayModel->IsBossLevel());
    newCustomer->SetPlace(place, width);
}

/// One whose type isn't in play, if there is any.
Customer& CustomerRow::PickTemplate() const {
    // A copy, so that the erasing below leaves the shared set whole.
    std::vector<Ref<Customer>> free = customerSet->customers;
    const std::vector<std::string>& present = gameplayModel->CurrentCustomerTypes();
    std::erase_if(free, [&](const Ref<Customer>& each) { return std::ranges::count(present, each->Owner().name) > 0; });
    return *Random::Pick(free.empty() ? customerSet->customers : free);
}

void CustomerRow::HandleArrival() {
    // Must come before currentCustomer and isReleased are overwritten, or the previous customer
    // would never be reported. If it has already left, this does nothing.
    ReleaseCurrentCustomer();
    currentCustomer = newCustomer;
    isReleased = false;
    // HandlePause reaches the current customer only, so one that walked in during a pause learns
    // of it here.
    currentCustomer->SetPause(gameplayModel->IsPaused());
    currentCustomer->OnReceivedDish.Add(this, &CustomerRow::HandleReceivedDish);
    currentCustomer->OnAllDishesReceived.Add(this, &CustomerRow::HandleAllDishesReceived);
    currentCustomer->OnFoodReceived.Add(this, &CustomerRow::ForgetDish);
    currentCustomer->OnLeft.Add(this, &CustomerRow::ReleaseCurrentCustomer);
    currentCustomer->Audio().OnPlaySound.Add(this, &CustomerRow::PlayCustomerSound);
    Run(RequestNewDish());
}

/// Reports the current customer, once, and lets it go.
void CustomerRow::ReleaseCurrentCustomer() {
    // The flag is set before the report because CustomerController answers it by asking
    // AllCustomersServed, which must already be true for the last customer. It also turns away the
    // second of the two calls, from OnLeft and from the next arrival.
    if (!currentCustomer || std::exchange(isReleased, true)) return;
    currentCustomer->OnLeft.Remove(this, &CustomerRow::ReleaseCurrentCustomer);
    currentCustomer->Audio().OnPlaySound.Remove(this, &CustomerRow::PlayCustomerSound);
    world->Destroy(&currentCustomer->Owner(), 2);
    OnCustomerServed(currentCustomer->IsSatisfied());
}

Routine CustomerRow::RequestNewDish() {
    Sprite* dish;
    while (!(dish = gameplayModel->GetNewDishOrder())) co_yield OneFrame(); // the belts are empty
    // Set only once there is an order, so ForgetDish does nothing while the belts are empty.
    isDishExpected = true;
    if (gameplayModel->IsBossLevel()) chefDishesManager->CreateDish(dish->name, *currentCustomer);
    currentCustomer->SetNextDish(*dish);
}

/// The model counts on each dish until it is received or missed.
void CustomerRow::ForgetDish() {
    // Clearing the flag in the same step lets several events end one order, yet it is unregistered
    // once. CurrentDish must still be that order, so this runs before the next SetNextDish.
    if (std::exchange(isDishExpected, false))
        gameplayModel->UnregisterExpectedFood(currentCustomer->CurrentDish()->name);
}

void CustomerRow::HandleReceivedDish(DishStatus status) {
    // Does nothing if OnFoodReceived has already ended the order; otherwise it is ended here.
    ForgetDish();
    bool isCorrect = status == DishStatus::Correct;
    isCorrect ? vibrationManager->CorrectVibration() : vibrationManager->IncorrectVibration();
    tutorialModel->ReceiveDish(isCorrect);
    Run(RequestNewDish());
}

void CustomerRow::HandleAllDishesReceived(int correctDishes, bool correctLastDish) {
    ForgetDish();
    tutorialModel->ReceiveDish(correctLastDish);
    // Given back before SpawnCustomer picks the next one, so the same type may come again.
    gameplayModel->UnregisterCustomer(currentCustomer->Owner().name);
    OnShouldSpawnCoins(gameplayModel->GetCoinReward(correctDishes), GetTransform().Position());
    // From 2 the first customer leaves 1, and another is sent in; the second leaves 0, and the row
    // only waits for its release.
    if (--customersLeft > 0) SpawnCustomer();
}

void CustomerRow::HandlePause(bool pause) {
    if (currentCustomer) currentCustomer->SetPause(pause);
}

void CustomerRow::PlayCustomerSound(Ref<AudioClip> clip, bool randomPitch) {
    audioManager->PlaySound(clip, AudioGroupName::Gameplay, randomPitch);
}

} // namespace Orvel::Yumbalo
