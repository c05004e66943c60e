#pragma once
#include "menus/IStandardMenu.h"

namespace Orvel::ToolKit::StandardMenus {

struct ShareMenuEventArgs {
    std::string Action{}; // from a view "touch" or "close"
    MenuDesign MenuType{};
};
using ShareMenuUIEventArgs = ShareMenuEventArgs;
using ShareMenuEvents = MenuEvents<ShareMenuEventArgs>;

/// Asks whether a parent wants to tell others of the app. It only tells the answer; ShareEngine does the sharing.
using IShareMenu = IStandardMenuDesigned<MenuConfig, ShareMenuEventArgs>;

} // namespace Orvel::ToolKit::StandardMenus
