/*
 * Hands the customers' components and assets to the engine's Register. The includes of
 * ChefDishesManager, CoinCounter and GameUI complete classes that the customer headers merely
 * declare.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/customers/CustomerController.h"
#include "game/customers/FoodComponent.h"
#include "game/customers/ItemFloater.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/GameUI.h"

namespace Orvel::Yumbalo {

void RegisterCustomerTypes() {
    Corvane::Register<Customer, CustomerAnimator, CustomerAudio, CustomerAudioClips, CustomerSet, CustomerUI>();
    Corvane::Register<CustomerController, CustomerRow, FoodComponent, ItemFloater>();
}

} // namespace Orvel::Yumbalo
