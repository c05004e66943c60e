#pragma once
#include "corvane/core/Fields.h"
#include "foundation/enums/ZomaAppUILang.h"

#include <optional>
#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion {

/// The icon and the banner of a promoted app, for this app from one of its versions on.
struct AppBundleVersionInfo {
    FIELDS(AppBundleVersionInfo, appVersion, icoBundleCode, bannerBundleCode, languages)

    std::string appVersion{};                        // "1.4.0"
    std::string icoBundleCode{}, bannerBundleCode{}; // "7-1": the second part is the revision
    std::vector<ZomaAppUILang> languages{};
};

/// The bundles of one promoted app. A plain value: a copy stays good when a new list has come.
class AppBundleInfo {
    FIELDS(AppBundleInfo, appTag, versions)
public:
    AppBundleInfo() = default;
    AppBundleInfo(std::string appTag, std::vector<AppBundleVersionInfo> versions)
        : appTag(std::move(appTag)),
          versions(std::move(versions)) {}

    const std::string& AppTag() const { return appTag; }
    /// Whether it is complete, of a revision that can be shown, and of another app that the registry knows for this
    /// platform. The first call decides, and logs what is wrong.
    bool ItemIsValid() const;
    /// As the registry sees it now.
    bool IsInstalled() const;

    /// The newest of its versions that isn't newer than the running app; an empty one when there is none.
    const AppBundleVersionInfo& ActiveVersion() const;
    const std::string& IcoBundleCode() const { return ActiveVersion().icoBundleCode; }
    const std::string& BannerBundleCode() const { return ActiveVersion().bannerBundleCode; }
    const std::vector<ZomaAppUILang>& Languages() const { return ActiveVersion().languages; }
    bool IsLanguageAvailable(ZomaAppUILang language) const;

    // As "google-prefab-TAG-ico-7-1-engb", all in lower case.
    std::string GetIconAssetBundleName(ZomaAppUILang language) const;
    std::string GetBannerAssetBundleName(ZomaAppUILang language) const;

private:
    AppBundleVersionInfo ChooseVersion() const;
    bool VerifyInputData() const;

    std::string appTag;
    std::vector<AppBundleVersionInfo> versions;
    mutable std::optional<AppBundleVersionInfo> activeVersion;
    mutable std::optional<bool> isValid;
};

} // namespace Orvel::ToolKit::CrossPromotion
