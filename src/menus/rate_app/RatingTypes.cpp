/*
 * Registers the rate menu's server record and its pause component with Corvane when
 * RegisterRatingTypes is called.
 */
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/rate_app/RateAppRemoteSettings.h"
#include "menus/rate_app/RateMenuPauseListener.h"

namespace Orvel::ToolKit {

void RegisterRatingTypes() {
    using namespace StandardMenus;
    Corvane::Register<RateAppRemoteSettings, RateMenuPauseListener>();
}

} // namespace Orvel::ToolKit
