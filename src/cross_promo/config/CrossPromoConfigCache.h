#pragma once
#include "cross_promo/config/AppBundleInfo.h"

#include <map>

namespace Orvel::ToolKit::CrossPromotion {

/// What the promotion state has worked out for each language. It outlasts a new state: only Clear forgets.
class CrossPromoConfigCache {
public:
    // Null when it has none. What it gives holds until that language is cleared.
    const std::vector<std::string>* TryGetTags(ZomaAppUILang language) const { return Find(tags, language); }
    const std::vector<AppBundleInfo>* TryGetBundles(ZomaAppUILang language) const { return Find(bundles, language); }

    void AddTags(ZomaAppUILang language, std::vector<std::string> valid) { tags[language] = std::move(valid); }
    void AddBundles(ZomaAppUILang language, std::vector<AppBundleInfo> picked) {
        bundles[language] = std::move(picked);
    }
    void Clear(ZomaAppUILang language) {
        tags.erase(language);
        bundles.erase(language);
    }

private:
    template<class List> static const List* Find(const std::map<ZomaAppUILang, List>& lists, ZomaAppUILang language) {
        auto found = lists.find(language);
        return found == lists.end() ? nullptr : &found->second;
    }

    std::map<ZomaAppUILang, std::vector<std::string>> tags;
    std::map<ZomaAppUILang, std::vector<AppBundleInfo>> bundles;
};

} // namespace Orvel::ToolKit::CrossPromotion
