#include "game/GameTypes.h"

#include "corvane/animation/ParticleSystem.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/conveyor/ConveyorMonitor.h"
#include "game/customers/CustomerController.h"
#include "game/customers/FoodComponent.h"
#include "game/customers/ItemFloater.h"
#include "game/game_ui/BannerCamera.h"
#include "game/game_ui/Cheats.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/Fader.h"
#include "game/game_ui/GameBootstrap.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/TouchBounce.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"
#include "game/installers/YumbaloInstaller.h"
#include "game/levels/LevelRecords.h"
#include "game/levels/LevelSkinManager.h"
#include "game/settings/SettingsPopupView.h"
#include "game/tutorial/TutorialHelper.h"
#include "game/views/BounceEffect.h"
#include "game/views/FakeParent.h"
#include "game/views/SelectorEffect.h"
#include "game/views/SimpleView.h"
#include "game/views/UIButtonBase.h"
#include "services/ServicesTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    Template::Vizu::RegisterFrameworkTypes();
    Corvane::Register<ToolKitInstaller, ProjectInstaller, YumbaloInstaller>();
    Corvane::Register<FoodSet, LevelSettings, LevelContainer, LevelsConfigDataHolder, LevelSkinManager>();
    Corvane::Register<BounceEffect, ColorBounceEffect, SelectorEffect, FakeParent, SimpleView, UIButtonBase>();
    Corvane::Register<SettingsToggleButton, SettingsPopupView, SettingsView>();
    Template::Vizu::DeclareViewTypes({SettingsPopupViewType::SettingsPopup});
    Corvane::Register<FoodItem, FoodMover, ConveyorLine, ConveyorManager, ConveyorMonitor>();
    Corvane::Register<Customer, CustomerAnimator, CustomerAudio, CustomerAudioClips, CustomerSet, CustomerUI>();
    Corvane::Register<CustomerController, CustomerRow, FoodComponent, ItemFloater>();
    Corvane::Register<ChefDish, ChefDishesManager, DishComponent>();
    Corvane::Register<BannerCamera, CoinCounter, Fader, GameBootstrap, GameUI, TouchBounce, VictoryScreen>();
    Corvane::Register<TutorialHelper>();
#ifdef ORVEL_CHEATS
    Corvane::Register<CheatConveyorSpeed, CheatLevelSelect, CheatResetProgress>();
#endif
}

} // namespace Orvel::Yumbalo
