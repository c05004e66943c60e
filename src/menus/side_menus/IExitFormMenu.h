#pragma once
#include "menus/IStandardMenu.h"

namespace Orvel::ToolKit::StandardMenus {

struct ExitFormEventArgs {
    std::string Status; // "Quit" or "Closed"
};
using ExitFormEvents = MenuEvents<ExitFormEventArgs>;

/// Asks whether to leave the app. After Succeed the world quits.
using IExitFormMenu = IStandardMenu<MenuConfig, ExitFormEventArgs>;

} // namespace Orvel::ToolKit::StandardMenus
