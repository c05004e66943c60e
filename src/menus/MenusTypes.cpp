#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterRatingTypes();
    RegisterSwipeTypes();
    RegisterWidgetTypes();
    RegisterParentalGateTypes();
    RegisterChallengeTypes();
}

} // namespace Orvel::ToolKit
