#include "menus/MenusTypes.h"

namespace Orvel::ToolKit {

void RegisterMenusTypes() {
    RegisterMenuKitTypes();
    RegisterWidgetTypes();
}

} // namespace Orvel::ToolKit
