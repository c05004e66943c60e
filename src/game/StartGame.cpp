#include "game/StartGame.h"

#include "corvane/app/Splash.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "foundation/services/InitializationService.h"
#include "game/GameTypes.h"
#include "game/audio/AudioManager.h"
#include "game/game_ui/CoinCounter.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

/// The scene's own data can't hold it, since other builds don't know its classes.
static void AddCheatPanel([[maybe_unused]] Scene& scene) {
#ifdef ORVEL_CHEATS
    Transform* topBar = world->Find<CoinCounter>(Search::InactiveToo)->GetTransform().Parent();
    scene.container->Copy(Assets::Get<SceneObject>("templates/Cheats"), topBar);
#endif
}

/// The game can be played without any of them.
static Task<> TryToLoadServices() {
    try {
        co_await ToolKit::LoadServices(Every(world->container->ResolveAll<ToolKit::IServiceLoader>()));
    } catch (...) {
        LogFailure("StartGame", "a service hasn't loaded");
    }
}

Task<> StartGame() {
    RegisterGameTypes();
    Container& services = *world->container;
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    services.BuildEagerServices();
    services.Initialize();

    co_await TryToLoadServices();
    co_await services.Resolve<AudioManager>().Loaded().Settled(); // the scene asks for music as soon as it wakes
    if (const std::string other = ThisDevice().sceneToTry; !other.empty())
        co_await SceneLoader::Load(other);
    else
        AddCheatPanel(*co_await SceneLoader::Load("Gameplay"));
    Splash::Hide();
}

} // namespace Orvel::Yumbalo
