#pragma once
#include "game/customers/CustomerSet.h"
#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

class ChefDishesManager;
class IAudioManager;
class IVibrationManager;
class TutorialModel;

/// One place at the counter, where customers are served one after another.
class CustomerRow : public Corvane::Component {
    FIELDS(CustomerRow, customerSet)
public:
    Corvane::Event<bool> OnCustomerServed;                    // whether every dish was correct
    Corvane::Event<int, Corvane::Vector3> OnShouldSpawnCoins; // how many, and from where

    void Initialize(IGameplayModel& gameplayModel, TutorialModel& tutorialModel, IAudioManager& audioManager,
                    ChefDishesManager& chefDishesManager, IVibrationManager& vibrationManager);
    /// The row has been put somewhere, with so much of the counter for itself. Its customers follow.
    void Fit(float width);
    /// Begins a level: as many customers come, one after another, as its records say.
    void SpawnFirstCustomer();
    /// The one being served, or null. Who has finished counts until the next one has arrived.
    Customer* CurrentCustomer() const { return currentCustomer.Get(); }
    /// None left, and the last one has been reported.
    bool AllCustomersServed() const { return customersLeft == 0 && isReleased; }

protected:
    void OnDestroy() override;

private:
    void SpawnCustomer();
    Customer& PickTemplate() const;
    Corvane::Routine RequestNewDish();
    void ForgetDish();
    void ReleaseCurrentCustomer();

    void HandleArrival();
    void HandleReceivedDish(DishStatus status);
    void HandleAllDishesReceived(int correctDishes, bool correctLastDish);
    void HandlePause(bool pause);
    void PlayCustomerSound(Corvane::Ref<Corvane::AudioClip> clip, bool randomPitch);

    Corvane::Ref<CustomerSet> customerSet;

    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<TutorialModel> tutorialModel;
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<IVibrationManager> vibrationManager;
    Corvane::Ref<ChefDishesManager> chefDishesManager;

    Corvane::Ref<Customer> currentCustomer;
    Corvane::Ref<Customer> newCustomer; // the one created last: walking in, or the current one
    float width = 0;
    int customersLeft = 0;       // who haven't finished yet
    bool isReleased = true;      // the current one has been reported
    bool isDishExpected = false; // the model counts on the current order
};

} // namespace Orvel::Yumbalo
