#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/widgets/BaseOpenUrlButton.h"
#include "menus/widgets/BaseSelectedButtonWidget.h"
#include "menus/widgets/CloseUIView.h"

namespace Orvel::ToolKit {

void RegisterWidgetTypes() {
    using namespace StandardMenus;
    Corvane::Register<ButtonWidget, BaseSelectedButtonWidget>();
    Corvane::Register<CloseUIView>();
    Corvane::Register<BaseOpenUrlButton>();
}

} // namespace Orvel::ToolKit
