/*
 * Builds a banner's file name and its path from one shared plain name, so that both agree on app,
 * bundle code and language.
 */
#include "cross_promo/app_transfer/Generate.h"

#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/CrossConstants.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer::Generate {

static std::string PlainName(const BundleInfo& bundle, ZomaAppUILang lang) {
    return StringUtils::GetBundleName(bundle.appTag, CrossConstants::DefaultBannerBundleName, bundle.BannerBundleCode(),
                                      lang);
}

std::string AssetBundleName(const BundleInfo& bundle, ZomaAppUILang lang) {
    return PlainName(bundle, lang) + CrossConstants::AssetBundleSuffix;
}

// GetBundlePath is given the plain name, without the suffix that AssetBundleName puts at the end.
std::string BundleUrl(const BundleInfo& bundle, ZomaAppUILang lang) {
    return StringUtils::GetBundlePath(bundle.appTag, PlainName(bundle, lang));
}

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer::Generate
