/*
 * Indexes the bundles by tag after loading, so that lookups by tag need no search through the
 * list; before AfterLoad they find nothing.
 */
#include "cross_promo/config/BundlesConfig.h"

namespace Orvel::ToolKit::CrossPromotion {

void BundlesConfig::AfterLoad() {
    // The first entry of a repeated tag stays, and an empty tag is indexed like any other.
    for (std::size_t place = 0; place < bundles.size(); ++place) placeOfTag.try_emplace(bundles[place].AppTag(), place);
}

const AppBundleInfo* BundlesConfig::GetBundleWithTag(const std::string& appTag) const {
    auto found = placeOfTag.find(appTag);
    return found == placeOfTag.end() ? nullptr : &bundles[found->second];
}

std::string BundlesConfig::GetBannerBundleName(const std::string& appTag, ZomaAppUILang language) const {
    const AppBundleInfo* bundle = GetBundleWithTag(appTag);
    return bundle ? bundle->GetBannerAssetBundleName(language) : "";
}

} // namespace Orvel::ToolKit::CrossPromotion
