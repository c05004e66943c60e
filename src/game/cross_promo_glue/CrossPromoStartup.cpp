/*
 * Sets the wanted number of icons, then starts the loading without awaiting it, so a slow download
 * can't hold up the launch.
 */
#include "game/cross_promo_glue/CrossPromoStartup.h"

#include "corvane/core/Waits.h"
#include "game/cross_promo_glue/CrossPromoService.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<StartupResult> CrossPromoStartup::Startup() {
    service.Initialize();
    service.LoadIcons().Forget();
    co_await Delay(1);
    state = StartupState::Startuped;
    co_return StartupResult{state};
}

} // namespace Orvel::Yumbalo
