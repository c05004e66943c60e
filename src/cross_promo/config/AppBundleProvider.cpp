/*
 * Filters the configured bundles by country and by what is installed, and caches the outcome per
 * language, with separate caches for promos and in-app banners. The first request for a language
 * fills its cache; later ones only repeat the installation check.
 */
#include "cross_promo/config/AppBundleProvider.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

static ILog& Logger() { return LogFactory::CreateFor<AppBundleProvider>(); }

// Works on its own copy, so the cached list stays whole: an app installed after caching is left
// out, and returns if it is removed again.
static std::vector<AppBundleInfo> NotInstalled(std::vector<AppBundleInfo> bundles) {
    std::erase_if(bundles, [](const AppBundleInfo& bundle) { return bundle.IsInstalled(); });
    return bundles;
}

// Runs only when a cache is filled, so a later change of country has no effect on it.
std::vector<AppBundleInfo> AppBundleProvider::ForThisUser(std::vector<AppBundleInfo> bundles) const {
    std::erase_if(bundles, [&](const AppBundleInfo& bundle) {
        return !appAvailability->IsAppAvailableInUserCountry(bundle.AppTag());
    });
    return NotInstalled(std::move(bundles));
}

std::vector<AppBundleInfo> AppBundleProvider::GetCrossPromos(ZomaAppUILang language) {
    // An empty list counts as cached too.
    if (promoCache.contains(language)) return NotInstalled(promoCache[language]);
    CrossPromoConfig& config = configProvider.PromoConfig();
    promoCache[language] = ForThisUser(config.GetPromoTagsListForLanguage(language));
    Logger().Info("Using v {0} in bundle loading.", config.codeVersion);
    return promoCache[language];
}

std::vector<AppBundleInfo> AppBundleProvider::GetInAppBanners(ZomaAppUILang language) {
    if (inAppBannersCache.contains(language)) return NotInstalled(inAppBannersCache[language]);
    CrossPromoConfig& config = configProvider.PromoConfig();
    inAppBannersCache[language] = ForThisUser(config.GetInAppTagsListForLanguage(language));
    Logger().Info("Using v {0} in in-app banner loading.", config.codeVersion);
    return inAppBannersCache[language];
}

} // namespace Orvel::ToolKit::CrossPromotion
