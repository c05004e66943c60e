/*
 * Opens the app's store page, at an address worked out anew on each call. ReviewAddress lets a
 * text from the server replace the address built from the app's id.
 */
#include "menus/rate_app/ReviewRequestProxy.h"

#include "corvane/core/TextComparison.h"
#include "menus/rate_app/IReviewSettings.h"
#include "services/app_config/UriUtilities.h"
#include "services/remote_config/RemoteConfig.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using App::UriUtilities;

static std::string ReviewAddress() {
    const std::string page = UriUtilities::GetAppStoreUriWithoutReferral(App::AppSettings::instance()->appInfo.AppId());
    const std::string remote = Configuration::RemoteConfig::GetString(IReviewSettings::CreateAnalyticsKey("url"), "");
    // The & carries on a query, so the page address must already have one.
    if (remote.empty()) return page + "&reviewId=0";
    return IsSameName(remote, "appPage", TextComparison::IgnoreCase) ? page : remote;
}

void ReviewRequestProxy::OpenStore() { UriUtilities::OpenUri(ReviewAddress()); }

} // namespace Orvel::ToolKit::StandardMenus
