#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterWidgetTypes();
    RegisterParentalGateTypes();
    RegisterChallengeTypes();
}

} // namespace Orvel::ToolKit
