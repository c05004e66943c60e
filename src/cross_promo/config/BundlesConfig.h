#pragma once
#include "cross_promo/config/AppBundleInfo.h"
#include "cross_promo/config/BaseConfig.h"

#include <unordered_map>

namespace Orvel::ToolKit::CrossPromotion {

/// Which icons and banners there are.
class BundlesConfig : public BaseConfig<BundlesConfig> {
    FIELDS(BundlesConfig, codeVersion, bundles)
public:
    static constexpr char LocalPrefsTopic[] = "cpb";
    static constexpr ConfigPathProvider PathProvider{"crosspromobundles", 2};

    /// The first entry of exactly this tag, valid or not; or null.
    const AppBundleInfo* GetBundleWithTag(const std::string& appTag) const;
    /// Empty for an app without an entry.
    std::string GetBannerBundleName(const std::string& appTag, ZomaAppUILang language) const;

private:
    void AfterLoad();

    std::vector<AppBundleInfo> bundles;
    std::unordered_map<std::string, std::size_t> placeOfTag;
};

} // namespace Orvel::ToolKit::CrossPromotion
