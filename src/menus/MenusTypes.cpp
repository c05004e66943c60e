#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterRatingTypes();
    RegisterSideMenuTypes();
    RegisterSwipeTypes();
    RegisterWidgetTypes();
    RegisterParentalGateTypes();
    RegisterChallengeTypes();
}

} // namespace Orvel::ToolKit
