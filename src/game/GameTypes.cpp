#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/game_ui/Cheats.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"
#include "game/installers/YumbaloInstaller.h"
#include "game/levels/LevelRecords.h"
#include "game/levels/LevelSkinManager.h"
#include "game/settings/SettingsPopupView.h"
#include "game/views/BounceEffect.h"
#include "game/views/SimpleView.h"
#include "game/views/UIButtonBase.h"
#include "services/ServicesTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    Template::Vizu::RegisterFrameworkTypes();
    Corvane::Register<ToolKitInstaller, ProjectInstaller, YumbaloInstaller>();
    Corvane::Register<FoodSet, LevelSettings, LevelContainer, LevelSkinManager>();
    Corvane::Register<BounceEffect, ColorBounceEffect, SimpleView, UIButtonBase>();
    Corvane::Register<SettingsToggleButton, SettingsPopupView>();
    Corvane::Register<FoodItem, FoodMover, ConveyorLine, ConveyorManager>();
#ifdef ORVEL_CHEATS
    Corvane::Register<CheatConveyorSpeed, CheatLevelSelect, CheatResetProgress>();
#endif
}

} // namespace Orvel::Yumbalo
