/*
 * Registers the belts' component types in one call; FoodPool is absent, being a plain field of
 * FoodMover and no component.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/conveyor/BeltEnd.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/conveyor/ConveyorMonitor.h"

namespace Orvel::Yumbalo {

void RegisterConveyorTypes() {
    Corvane::Register<FoodItem, FoodMover, BeltEnd, ConveyorLine, ConveyorManager, ConveyorMonitor>();
}

} // namespace Orvel::Yumbalo
