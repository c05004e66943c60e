#pragma once
#include "corvane/bundles/AssetBundle.h"

#include <map>

namespace Orvel::ToolKit::Storage {

/// Knows loaded bundles by name. It unloads none, and forgets those that somebody else has.
class AssetBundleCache {
public:
    /// In place of one of the same name. Without a name or a bundle nothing happens.
    void Add(const std::string& name, Corvane::Ref<Corvane::AssetBundle> assetBundle) {
        if (!name.empty() && assetBundle) bundles[name] = assetBundle;
    }
    /// Absent when it has none.
    Corvane::Ref<Corvane::AssetBundle> Get(const std::string& name) {
        std::erase_if(bundles, [](const auto& entry) { return !entry.second; });
        const auto found = bundles.find(name);
        return found == bundles.end() ? nullptr : found->second;
    }
    bool Has(const std::string& name) { return Get(name).IsAlive(); }

private:
    std::map<std::string, Corvane::Ref<Corvane::AssetBundle>> bundles;
};

} // namespace Orvel::ToolKit::Storage
