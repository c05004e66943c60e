/*
 * Keeps the store link and the older menu's notes in per-world stores, and gives share reports one
 * common form. Share runs in a fixed order: the report goes out first, then the sheet opens.
 */
#include "menus/side_menus/ShareEngine.h"

#include "corvane/app/OtherApps.h"
#include "corvane/core/PerWorld.h"
#include "corvane/platform/Opener.h"
#include "menus/rate_app/IReviewSettings.h"
#include "services/analytics/AnalyticsService.h"
#include "services/app_config/AppSettings.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

const std::string& ShareEngine::Link() {
    struct StorePage {
        std::string link;
    };
    std::string& link = PerWorld<StorePage>().link;
    // Empty means not built yet. The settings are read before the assignment, so if that throws,
    // the next call tries again.
    if (link.empty()) {
        const App::AppInformation& app = App::AppSettings::instance()->appInfo;
        link = "https://" + app.storeWebHost + "/store/apps/details?id=" + EscapeForAddress(app.AppId());
    }
    return link;
}

void ShareEngine::Share(const ShareMenuEventArgs& shareMenuResponse, const std::string& text) {
    // Only the design of the answer goes on: a "touch" is reported as "openMenu".
    SendAnalytics({"openMenu", shareMenuResponse.MenuType});
    OpenUrl(ShareAddress(text));
}

void ShareEngine::SendAnalytics(const ShareMenuEventArgs& analyticsData) {
    const ToolKit::Analytics::Parameters answer{{"action", analyticsData.Action}, {"menuType", analyticsData.MenuType}};
    ToolKit::Analytics::AnalyticsService::TrackEvent(IReviewSettings::CreateAnalyticsKey("sharingLink"), answer);
}

std::map<std::string, std::string>& ShareEngine::Analytics() {
    struct Notes {
        std::map<std::string, std::string> byName;
    };
    return PerWorld<Notes>().byName;
}

} // namespace Orvel::ToolKit::StandardMenus
