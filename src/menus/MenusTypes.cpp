#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterSideMenuTypes();
    RegisterSwipeTypes();
    RegisterRateViewTypes();
    RegisterLegacyReviewTypes();
    RegisterWidgetTypes();
    RegisterParentalGateTypes();
    RegisterChallengeTypes();
}

} // namespace Orvel::ToolKit
