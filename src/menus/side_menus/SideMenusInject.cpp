/*
 * Binds the side menus to their interfaces in the container, one method for each menu, and returns
 * the injector so that calls can be chained.
 */
#include "menus/kit/StandardMenusInject.h"
#include "menus/side_menus/ContactUsMenu.h"
#include "menus/side_menus/ExitFormMenu.h"
#include "menus/side_menus/ShareMenu.h"
#include "menus/side_menus/SupportEngineImpl.h"

namespace Orvel::ToolKit::StandardMenus {

StandardMenusInject& StandardMenusInject::BindContactUsMenu() {
    // The contact menu only tells the answer, so the engine that writes the mail is bound with it.
    container.Bind<SupportEngineImpl>().To<ISupportEngine>();
    container.Bind<ContactUsMenu>().To<IContactUsMenu>();
    return *this;
}

StandardMenusInject& StandardMenusInject::BindShareMenu() {
    container.Bind<ShareMenu>().To<IShareMenu>();
    return *this;
}

StandardMenusInject& StandardMenusInject::BindExitForm() {
    container.Bind<ExitFormMenu>().To<IExitFormMenu>();
    return *this;
}

} // namespace Orvel::ToolKit::StandardMenus
