#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/game_ui/BannerCamera.h"
#include "game/game_ui/Cheats.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/Fader.h"
#include "game/game_ui/GameBootstrap.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/TouchBounce.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/LevelRecords.h"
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
    Corvane::Register<FoodItem, FoodMover, ConveyorLine, ConveyorManager>();
    Corvane::Register<BannerCamera, CoinCounter, Fader, GameBootstrap, GameUI, TouchBounce, VictoryScreen>();
    Corvane::Register<FoodSet, LevelSettings, LevelContainer>();
    Corvane::Register<BounceEffect, ColorBounceEffect, SimpleView, UIButtonBase>();
    Corvane::Register<SettingsToggleButton, SettingsPopupView>();
#ifdef ORVEL_CHEATS
    Corvane::Register<CheatConveyorSpeed, CheatLevelSelect, CheatResetProgress>();
#endif
}

} // namespace Orvel::Yumbalo
