/*
 * Registers the four installers with Corvane in one call. The headers of managers and UI that
 * aren't named here give the full types of the classes that YumbaloInstaller.h only declares.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/customers/CustomerController.h"
#include "game/game_ui/GameUI.h"
#include "game/installers/LoadingSceneInstaller.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"
#include "game/installers/YumbaloInstaller.h"
#include "game/levels/LevelSkinManager.h"
#include "game/tutorial/TutorialHelper.h"

namespace Orvel::Yumbalo {

void RegisterInstallerTypes() {
    Corvane::Register<ToolKitInstaller, ProjectInstaller, LoadingSceneInstaller, YumbaloInstaller>();
}

} // namespace Orvel::Yumbalo
