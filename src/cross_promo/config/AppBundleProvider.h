#pragma once
#include "cross_promo/config/CrossPromoConfigProvider.h"

#include <map>

namespace Orvel::ToolKit::CrossPromotion {

/// The promoted apps of a language, as listed, that may be shown in the user's country and aren't installed. The first
/// answer for a language stays, whatever list comes later; only what has been installed since is left out.
class AppBundleProvider {
public:
    AppBundleProvider(CrossPromoConfigProvider& configProvider, Corvane::Owned<AppAvailabilityService> appAvailability)
        : configProvider(configProvider),
          appAvailability(std::move(appAvailability)) {}

    std::vector<AppBundleInfo> GetCrossPromos(ZomaAppUILang language);
    std::vector<AppBundleInfo> GetInAppBanners(ZomaAppUILang language);

private:
    std::vector<AppBundleInfo> ForThisUser(std::vector<AppBundleInfo> bundles) const;

    CrossPromoConfigProvider& configProvider;
    Corvane::Owned<AppAvailabilityService> appAvailability;
    std::map<ZomaAppUILang, std::vector<AppBundleInfo>> promoCache, inAppBannersCache;
};

} // namespace Orvel::ToolKit::CrossPromotion
