/*
 * Registers the classes of the older review dialog with Corvane in a single call, so that its
 * caller needs none of their headers.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/rate_app/legacy/RateUsControllerUni.h"
#include "menus/rate_app/legacy/RateUsOpenUrlButton.h"
#include "menus/rate_app/legacy/ReviewRequestController.h"

namespace Orvel::ToolKit {

void RegisterLegacyReviewTypes() {
    using namespace StandardMenus;
    Corvane::Register<ReviewRequestController, RateUsOpenUrlButton, RateUsControllerUni>();
}

} // namespace Orvel::ToolKit
