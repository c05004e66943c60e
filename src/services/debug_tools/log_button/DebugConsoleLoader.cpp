/*
 * Binds the settings and the loader, whose Initialize starts the scene's load and doesn't await
 * it.
 */
#include "services/debug_tools/log_button/DebugConsoleLoader.h"

#include "corvane/scene/SceneLoader.h"
#include "services/debug_tools/log_button/ConsoleSettings.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

void DebugConsoleLoader::Initialize() { SceneLoader::Load("LogConsole", SceneLoader::Mode::BesideOthers).Forget(); }

void ConfigureDebugConsoleSettings(Container& container, std::string_view) {
    // Injected users thus get the settings that Shared gives to direct callers.
    container.Bind<ConsoleSettings>().FromInstance(ConsoleSettings::Shared());
    container.Bind<DebugConsoleLoader>().To<IInitializable>();
}

} // namespace Orvel::ToolKit::DebugConsole
