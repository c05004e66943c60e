#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterSideMenuTypes();
    RegisterSwipeTypes();
    RegisterWidgetTypes();
    RegisterParentalGateTypes();
    RegisterChallengeTypes();
}

} // namespace Orvel::ToolKit
