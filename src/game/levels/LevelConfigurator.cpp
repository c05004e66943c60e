/*
 * Sets up a level in a fixed order: belts, customers, the start of the customers, then the chef's
 * dishes. No level is passed in, so LevelLoader configures the gameplay model before it calls
 * this.
 */
#include "game/levels/LevelConfigurator.h"

#include "game/chef_table/ChefDishesManager.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/customers/CustomerController.h"

namespace Orvel::Yumbalo {

LevelConfigurator::LevelConfigurator(Corvane::Ref<ConveyorManager> conveyorManager,
                                     Corvane::Ref<CustomerController> customerController,
                                     Corvane::Ref<ChefDishesManager> chefDishesManager)
    : conveyorManager(conveyorManager),
      customerController(customerController),
      chefDishesManager(chefDishesManager) {}

void LevelConfigurator::ConfigureLevel() {
    conveyorManager->ConfigureConveyors();
    customerController->ConfigureCustomers();
    // Comes after ConfigureCustomers, so the customers start on the new level's set-up.
    customerController->StartLevel();
    chefDishesManager->Initialize();
}

} // namespace Orvel::Yumbalo
