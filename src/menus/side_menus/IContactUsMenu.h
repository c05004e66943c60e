#pragma once
#include "menus/IStandardMenu.h"

namespace Orvel::ToolKit::StandardMenus {

struct ContactUsEventArgs {
    std::string Action{}; // "touch" or "close"
    MenuDesign MenuType{};
};
using ContactUsMenuEventArgs = ContactUsEventArgs;
using ContactUsEvents = MenuEvents<ContactUsEventArgs>;

/// Asks whether a parent wants to write to the maker. It only tells the answer; the mail is ISupportEngine's.
using IContactUsMenu = IStandardMenuDesigned<MenuConfig, ContactUsEventArgs>;

} // namespace Orvel::ToolKit::StandardMenus
