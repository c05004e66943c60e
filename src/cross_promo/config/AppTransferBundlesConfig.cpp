/*
 * Narrows the configured banners to those that can be offered for one language. An entry has to
 * pass in turn: its app is another one with an entry for this platform, its bundle has the
 * language, and the availability service allows the user's country. Both services are reached
 * through what Initialize stores, so it has to run before a query.
 */
#include "cross_promo/config/AppTransferBundlesConfig.h"

#include "cross_promo/config/AppAvailabilityService.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

void AppTransferBundlesConfig::Initialize(AppAvailabilityService& availability, AppsIdentifiersController& registry) {
    availabilityService = &availability;
    appsIdentifiers = &registry;
}

bool AppTransferBundlesConfig::IsOtherAppOfThisPlatform(const std::string& appTag) const {
    ILog& log = LogFactory::CreateFor<AppTransferBundlesConfig>();
    const std::optional<AppIdentifierInfo> app = appsIdentifiers->TryGetAppInfoByTag(appTag);
    if (!app) log.Error("appsidentifiersstate config does not contain this entry: appTag = {0}", appTag);
    // This app's own entry is left out without an error, whereas an unknown tag falls through to
    // the second error below.
    if (app && app->IsKnownAs(appsIdentifiers->ThisAppTag())) return false;
    if (app && app->HasCurrentPlatformEntry()) return true;
    log.Error("Remove this app's entry from 'bundles' list in config file - it does not support current platform: "
              "appTag = {0}",
              appTag);
    return false;
}

std::vector<BundleInfo> AppTransferBundlesConfig::GetBundlesForLanguage(ZomaAppUILang language) const {
    std::vector<BundleInfo> offered;
    for (const BundleInfo& bundle : bundles)
        if (IsOtherAppOfThisPlatform(bundle.appTag) && bundle.IsLanguageAvailable(language) &&
            availabilityService->IsAppAvailableInUserCountry(bundle.appTag))
            offered.push_back(bundle);
    return offered;
}

} // namespace Orvel::ToolKit::CrossPromotion
