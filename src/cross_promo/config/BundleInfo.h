#pragma once
#include "corvane/core/Fields.h"
#include "foundation/enums/ZomaAppUILang.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion {

/// The app-transfer banner of an app, for this app from one of its versions on.
struct BundleVersionInfo {
    FIELDS(BundleVersionInfo, appVersion, bannerBundleCode, languages)

    std::string appVersion{}; // "1.4" will do
    std::string bannerBundleCode{};
    std::vector<ZomaAppUILang> languages{};
};

/// The app-transfer banners of one app.
struct BundleInfo {
    FIELDS(BundleInfo, appTag, versions)

    std::string appTag{};
    std::vector<BundleVersionInfo> versions{};

    /// The newest of its versions that isn't newer than the running app, or null. Each call logs those that are none.
    const BundleVersionInfo* CurrentVersion() const;
    /// Empty without a current version.
    std::string BannerBundleCode() const;
    bool IsLanguageAvailable(ZomaAppUILang language) const;
};

} // namespace Orvel::ToolKit::CrossPromotion
