/*
 * Answers by which tags an app is known, whether it is a single app or a bundle, and whether it is
 * installed, all from the fields of one registry entry.
 */
#include "cross_promo/config/AppIdentifierInfo.h"

#include "cross_promo/service/Parse.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "services/app_config/UriUtilities.h"

#include <unordered_set>

namespace Orvel::ToolKit::CrossPromotion {

AppIdentifierInfo AppIdentifierInfo::With(std::string lookedUpAs) const {
    AppIdentifierInfo copy = *this;
    copy.analyticsTag = std::move(lookedUpAs);
    return copy;
}

// With tag a and aliases b, b, c the result is a, b, c; with aliases b, a it stays b, a.
std::vector<std::string> AppIdentifierInfo::Aliases() const {
    std::vector<std::string> all;
    std::unordered_set<std::string_view> taken;
    for (const std::string& alias : aliases)
        if (!alias.empty() && taken.insert(alias).second) all.push_back(alias);
    if (!taken.contains(tag)) all.insert(all.begin(), tag);
    return all;
}

bool AppIdentifierInfo::IsKnownAs(const std::string& anyTag) const {
    // The test for an empty tag is needed because currentTag may be empty and would match it.
    return !anyTag.empty() && (anyTag == tag || anyTag == currentTag || std::ranges::count(aliases, anyTag));
}

StoreItemType AppIdentifierInfo::ItemType() const {
    if (tag.empty()) return StoreItemType::Unknown;
    // Only the last word decides: "abc-bundle" is a bundle, "bundle-abc" an app.
    const std::vector<std::string_view> words = Parse::SplitWithoutEmptyEntries(tag, '-');
    return !words.empty() && words.back() == "bundle" ? StoreItemType::Bundle : StoreItemType::App;
}

bool AppIdentifierInfo::IsInstalled() const {
    if (ItemType() == StoreItemType::Bundle) return false;
    return SystemUtilitiesProxy::AppIsInstalled(App::UriUtilities::GetAppLocalUri(AppId()));
}

} // namespace Orvel::ToolKit::CrossPromotion
