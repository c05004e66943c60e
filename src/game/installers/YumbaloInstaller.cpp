/*
 * Sets up the container for one gameplay scene. The levels are checked first; then come the
 * records, the models that hold the state of play, the scene's own managers and the data for
 * analytics events. Managers that stand in the scene are bound as instances, while the models are
 * bound by class.
 */
#include "game/installers/YumbaloInstaller.h"

#include "framework/help_hand/HelpHandService.h"
#include "framework/help_hand/SkeletonAnimation.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/customers/CustomerController.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/GameplayModel.h"
#include "game/levels/LevelConfigurator.h"
#include "game/levels/LevelLoader.h"
#include "game/levels/LevelSkinManager.h"
#include "game/reward_character/RewardManOnWinScreenCall.h"
#include "game/tutorial/TutorialHelper.h"
#include "game/tutorial/TutorialModel.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void YumbaloInstaller::InstallBindings(Container& container) {
    // Comes first, so the levels are checked before anything is bound from them.
    CheckLevels(*levelsContainer);
    // The id tells the two bindings of FoodSet apart. GameplayModel asks for this one by the same
    // text, so both must change together.
    container.Bind<FoodSet>().WithId("DefaultFoodSet").FromInstance(*defaultFoodSet);
    // The game itself doesn't ask for the second: its belts take what the level names.
    container.Bind<FoodSet>().WithId("BossComponentSet").FromInstance(*bossComponentSet);
    container.Bind<LevelContainer>().WithId("Levels").FromInstance(*levelsContainer);

    // Bound under its interface alone, so users depend on IGameplayModel.
    container.Bind<GameplayModel>().To<IGameplayModel>();
    container.Bind<GameStatisticsModel>();
    // Needs both bindings: others ask for the class, and the tick goes through ITickable.
    // DragNDropInput below is bound likewise.
    container.Bind<TutorialModel>().ToSelf().To<ITickable>();
    container.Bind<LevelConfigurator>();
    container.Bind<LevelLoader>().NonLazy();
    container.Bind<Template::Vizu::SkeletonAnimationTweenFactory>();
    container.Bind<DragNDropInput>().ToSelf().To<ITickable>();

    // These six come from references set in the scene, and each must be set, as it is dereferenced
    // here.
    container.Bind<LevelSkinManager>().FromInstance(*skinManager);
    container.Bind<ConveyorManager>().FromInstance(*conveyorManager);
    container.Bind<CustomerController>().FromInstance(*customerController);
    container.Bind<ChefDishesManager>().FromInstance(*chefDishesManager);
    container.Bind<TutorialHelper>().FromInstance(*tutorialHelper);
    container.Bind<GameUI>().FromInstance(*gameUI);

    container.Bind<MiniGameFinishEventData>();
    container.Bind<MiniGameStartEventData>();
    container.Bind<MiniGameContinueEventData>();
    container.Bind<OpenWinScreenEventData>();
    container.Bind<OpenCloseSettingsEventData>();
    container.Bind<TutorialPassedEventData>();

    container.Bind<RewardManOnWinScreenCall>();
    container.Bind<Template::Vizu::HelpHandService>();
}

} // namespace Orvel::Yumbalo
