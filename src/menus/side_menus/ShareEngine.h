#pragma once
#include "menus/side_menus/IShareMenu.h"

#include <map>

/// How a parent tells others of the app.
namespace Orvel::ToolKit::StandardMenus::ShareEngine {

/// The app's page on the store's web site, as it was when somebody first asked. Throws without app settings.
const std::string& Link();

/// Reports "openMenu", and opens the share sheet with this text. The parental gate is the caller's business.
void Share(const ShareMenuEventArgs& shareMenuResponse, const std::string& text);
void SendAnalytics(const ShareMenuEventArgs& analyticsData);

/// Where the older menu notes its design, as "menuType".
std::map<std::string, std::string>& Analytics();

} // namespace Orvel::ToolKit::StandardMenus::ShareEngine
