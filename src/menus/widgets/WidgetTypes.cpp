#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit {

void RegisterWidgetTypes() { Corvane::Register<StandardMenus::ButtonWidget>(); }

} // namespace Orvel::ToolKit
