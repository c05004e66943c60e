#pragma once
#include "corvane/core/Fields.h"
#include "services/app_config/IAppBrandConfig.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion {

enum class StoreItemType { Unknown = 0, App = 1, Bundle = 2 };

/// One app of the maker, as the registry knows it.
class AppIdentifierInfo {
    FIELDS(AppIdentifierInfo, tag, aliases, currentTag, googlePackageName, amazonPackageName, huaweiPackageName,
           appleId, appleBrand)
public:
    static constexpr Corvane::StoredName storedNames[] = {{"tag", "_tag"},
                                                          {"aliases", "_aliases"},
                                                          {"currentTag", "_currentTag"},
                                                          {"googlePackageName", "_googlePackageName"},
                                                          {"amazonPackageName", "_amazonPackageName"},
                                                          {"huaweiPackageName", "_huaweiPackageName"},
                                                          {"appleId", "_appleId"},
                                                          {"appleBrand", "_appleBrand"}};

    std::string tag{}; // its first one
    std::vector<std::string> aliases{};
    std::string currentTag{}; // empty while that is still the first
    std::string googlePackageName{}, amazonPackageName{}, huaweiPackageName{}, appleId{}, appleBrand{};
    std::string analyticsTag{}; // see With

    const std::string& CurrentTag() const { return currentTag.empty() ? tag : currentTag; }
    /// The tag under which it was looked up.
    const std::string& AnalyticsTag() const { return analyticsTag.empty() ? CurrentTag() : analyticsTag; }
    bool IsOriginalTagUsed() const { return AnalyticsTag() == CurrentTag(); }
    /// A copy that remembers under which tag it was looked up.
    AppIdentifierInfo With(std::string lookedUpAs) const;

    /// Each once, without empty ones; the first tag stands in front unless it is among them.
    std::vector<std::string> Aliases() const;
    /// Whether this is its current tag or one of its aliases.
    bool IsKnownAs(const std::string& anyTag) const;

    const std::string& AppId() const { return googlePackageName; }
    bool HasCurrentPlatformEntry() const { return !AppId().empty(); }
    /// A tag that ends in the word "bundle" stands for several apps that are sold together.
    StoreItemType ItemType() const;
    /// Never true for a bundle.
    bool IsInstalled() const;
    /// The registry doesn't tell brands apart.
    static App::ZomaAppBrand Brand() { return App::ZomaAppBrand::ORVEL; }
};

} // namespace Orvel::ToolKit::CrossPromotion
