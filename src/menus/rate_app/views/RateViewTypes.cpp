/*
 * Registers the final views of the rate menu with Corvane, along with RateAppOpenButton and
 * CloseUIViewWithDelay; the shared bases RateAppUIView and RateAppStarsUIView aren't in the lists.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/rate_app/views/CloseUIViewWithDelay.h"
#include "menus/rate_app/views/RateAppOpenButton.h"
#include "menus/rate_app/views/RateAppStarsUIView.h"

namespace Orvel::ToolKit {

void RegisterRateViewTypes() {
    using namespace StandardMenus;
    Corvane::Register<RateAppStandardUIView, RateAppStarsWithOkButtonUIView, RateAppStarsWithoutOkButtonUIView>();
    Corvane::Register<RateAppOpenButton, CloseUIViewWithDelay>();
}

} // namespace Orvel::ToolKit
