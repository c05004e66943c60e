/*
 * Registers the level assets and the skin component with Corvane. The settings structs inside
 * LevelSettings are not listed here themselves.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/conveyor/ConveyorLine.h"
#include "game/levels/LevelRecords.h"
#include "game/levels/LevelSkinManager.h"

namespace Orvel::Yumbalo {

void RegisterLevelTypes() {
    Corvane::Register<FoodSet, LevelSettings, LevelContainer, LevelsConfigDataHolder, LevelSkinManager>();
}

} // namespace Orvel::Yumbalo
