#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/customers/CustomerRow.h"
#include "game/customers/ItemFloater.h"
#include "game/game_ui/Cheats.h"
#include "game/levels/LevelRecords.h"
#include "services/ServicesTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    Template::Vizu::RegisterFrameworkTypes();
    Corvane::Register<FoodItem, FoodMover, ConveyorLine, ConveyorManager>();
    Corvane::Register<Customer, CustomerAnimator, CustomerAudio, CustomerAudioClips, CustomerSet, CustomerUI>();
    Corvane::Register<CustomerRow, ItemFloater>();
    Corvane::Register<ChefDish, ChefDishesManager, DishComponent>();
#ifdef ORVEL_CHEATS
    Corvane::Register<CheatConveyorSpeed, CheatLevelSelect, CheatResetProgress>();
#endif
    Corvane::Register<FoodSet, LevelSettings, LevelContainer>();
}

} // namespace Orvel::Yumbalo
