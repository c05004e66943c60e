/*
 * Binds the scene's canvas, its registration as the loading screen, and the bootstrap of the state
 * machine whose states ProjectInstaller binds.
 */
#include "game/installers/LoadingSceneInstaller.h"

#include "game/app_flow/ApplicationStateMachineBootstrap.h"
#include "game/views/ProjectSceneCanvasType.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void LoadingSceneInstaller::InstallBindings(Container& container) {
    // SceneCanvas is dereferenced, so it must be set by then.
    container.Bind<Canvas>().FromInstance(*SceneCanvas);
    container.Bind<Template::Vizu::RegisterAndUnRegisterSceneCanvas>().To<IInitializable, IDisposable>().Single(
        ProjectSceneCanvasType::LoadingScreen);
    container.Bind<ApplicationStateMachineBootstrap>().To<IInitializable>();
}

} // namespace Orvel::Yumbalo
