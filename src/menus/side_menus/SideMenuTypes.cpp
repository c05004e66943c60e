/*
 * Registers the side menus' views, the lock screen and the exit form's answer component as engine
 * types; menus such as ShareMenu are bound in the container instead.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/side_menus/ContactUsMenu.h"
#include "menus/side_menus/ExitFormSelectAnswer.h"
#include "menus/side_menus/ShareMenu.h"
#include "menus/side_menus/ShareMenuLockScreen.h"

namespace Orvel::ToolKit {

void RegisterSideMenuTypes() {
    using namespace StandardMenus;
    Corvane::Register<ContactUsStandardUIView, ShareMenuStandardUIView, ShareMenuLockScreen>();
    Corvane::Register<ExitFormUIView, ExitFormSelectAnswer>();
}

} // namespace Orvel::ToolKit
