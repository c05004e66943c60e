#pragma once
#include "game/customers/Customer.h"
#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

class ChefDishesManager;
class IAudioManager;
class IVibrationManager;
class TutorialModel;

/// One place at the counter, where customers are served one after another.
class CustomerRow : public Corvane::Component {
    FIELDS(CustomerRow)
public:
    Corvane::Event<bool> OnCustomerServed;                    // whether every dish was correct
    Corvane::Event<int, Corvane::Vector3> OnShouldSpawnCoins; // how many, and from where

    void Initialize(IGameplayModel& gameplayModel, TutorialModel& tutorialModel, IAudioManager& audioManager,
                    ChefDishesManager& chefDishesManager, IVibrationManager& vibrationManager);
    void SpawnFirstCustomer();
    /// The one being served, or null.
    Customer* CurrentCustomer() const;
    /// None left, and the last one has been reported.
    bool AllCustomersServed() const;
};

} // namespace Orvel::Yumbalo
