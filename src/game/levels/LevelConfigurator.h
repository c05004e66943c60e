#pragma once
#include "corvane/core/Object.h"

namespace Orvel::Yumbalo {

class ChefDishesManager;
class ConveyorManager;
class CustomerController;

/// Lays out the level that the gameplay model holds.
class LevelConfigurator {
public:
    LevelConfigurator(Corvane::Ref<ConveyorManager> conveyorManager,
                      Corvane::Ref<CustomerController> customerController,
                      Corvane::Ref<ChefDishesManager> chefDishesManager);
    /// The belts are filled before the first customer orders.
    void ConfigureLevel();

private:
    Corvane::Ref<ConveyorManager> conveyorManager;
    Corvane::Ref<CustomerController> customerController;
    Corvane::Ref<ChefDishesManager> chefDishesManager;
};

} // namespace Orvel::Yumbalo
