#include "game/StartGame.h"

#include "corvane/app/Splash.h"
#include "corvane/assets/Assets.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/scene/World.h"
#include "game/GameTypes.h"
#include "game/audio/AudioManager.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

Task<> StartGame() {
    RegisterGameTypes();
    Container& services = *world->container;
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    services.BuildEagerServices();
    services.Initialize();

    co_await services.Resolve<AudioManager>().Loaded().Settled(); // the scene asks for music as soon as it wakes
    co_await SceneLoader::Load("Gameplay");
    Splash::Hide();
}

} // namespace Orvel::Yumbalo
