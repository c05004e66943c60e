/*
 * Runs the nine registration functions in a row; a new folder's function needs a line here to be
 * included.
 */
#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterRatingTypes();
    RegisterSideMenuTypes();
    RegisterSwipeTypes();
    RegisterRateViewTypes();
    RegisterLegacyReviewTypes();
    RegisterWidgetTypes();
    RegisterParentalGateTypes();
    RegisterChallengeTypes();
}

} // namespace Orvel::ToolKit
