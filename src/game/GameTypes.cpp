#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/game_ui/Cheats.h"
#include "services/ServicesTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    Template::Vizu::RegisterFrameworkTypes();
    Corvane::Register<FoodItem, FoodMover, ConveyorLine, ConveyorManager>();
#ifdef ORVEL_CHEATS
    Corvane::Register<CheatConveyorSpeed, CheatLevelSelect, CheatResetProgress>();
#endif
}

} // namespace Orvel::Yumbalo
