/*
 * Waits for all service loaders together, and moves the state through Startuping to Startuped,
 * which is reached only when none has failed.
 */
#include "game/app_flow/ToolkitVizuServicesStartup.h"

#include "foundation/services/InitializationService.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<StartupResult> ToolkitVizuServicesStartup::Startup() {
    state = StartupState::Startuping;
    co_await All(ToolKit::BeginLoading(serviceLoaders));
    state = StartupState::Startuped;
    co_return StartupResult{state};
}

} // namespace Orvel::Yumbalo
