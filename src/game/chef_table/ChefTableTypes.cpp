/*
 * Makes the chef table's three component types known to the engine in one call.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/chef_table/ChefDishesManager.h"

namespace Orvel::Yumbalo {

void RegisterChefTableTypes() { Corvane::Register<ChefDish, ChefDishesManager, DishComponent>(); }

} // namespace Orvel::Yumbalo
