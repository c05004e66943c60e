/*
 * Runs the launch in a fixed order: classes are registered, two installers fill the world's
 * container, the services are built and initialized, and the first scene is loaded. The task then
 * waits until the state machine reports its end.
 */
#include "game/StartGame.h"

#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "framework/state_machine/IGameStateMachine.h"
#include "game/GameTypes.h"
#include "game/game_ui/CoinCounter.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

/// The scene's own data can't hold it, since other builds don't know its classes.
static void AddCheatPanel([[maybe_unused]] Scene& scene) {
#ifdef ORVEL_CHEATS
    // The counter may still be inactive, hence the wider search.
    Transform* topBar = world->Find<CoinCounter>(Search::InactiveToo)->GetTransform().Parent();
    scene.container->Copy(Assets::Get<SceneObject>("templates/Cheats"), topBar);
#endif
}

Task<> StartGame() {
    // Comes before the first Assets::Get, as the installers are themselves assets.
    RegisterGameTypes();
    Container& services = *world->container;
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    services.BuildEagerServices();
    services.Initialize();

    co_await SceneLoader::Load("Loading");
    co_await services.Resolve<Template::Vizu::IGameStateMachine>().Ended();
    // Waits for Ended, so that the active scene is the one the states have led to.
    if (ThisDevice().sceneToTry.empty()) AddCheatPanel(world->ActiveScene());
}

} // namespace Orvel::Yumbalo
