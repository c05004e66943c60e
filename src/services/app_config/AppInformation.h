#pragma once
#include "corvane/core/Fields.h"
#include "corvane/system/Device.h"

#include <cstdint>

namespace Orvel::ToolKit::App {

struct Version {
    int major = 1, minor = 0, build = 0, revision = 1;
    friend auto operator<=>(const Version&, const Version&) = default;
};

namespace AppVersionPlugin {
/// The version of the running program.
inline std::string GetAppVersion() { return Corvane::ThisDevice().version; }
} // namespace AppVersionPlugin

/// By what stores and the maker's registry know this app.
struct AppInformation {
    FIELDS(AppInformation, appTag, productName, bundleVersion, prefixBundleId, shortBundleId, googleProjectNumber,
           prerenderedIcon, splitBinary, appId, storeWebHost)
    static constexpr char AppConfigFolderPath[] = "Assets/AppConfig/", ActiveAppTypeStr[] = "freemium";

    std::string appTag; // its name in the registry
    std::string productName, bundleVersion, prefixBundleId, shortBundleId, googleProjectNumber;
    bool prerenderedIcon = true, splitBinary = false;
    std::string appId;        // of older data; no query reads it
    std::string storeWebHost; // where a browser finds the store's pages

    std::string BundleIdentifier() const { return prefixBundleId + "." + shortBundleId; }
    std::string AppId() const { return BundleIdentifier(); }
    std::string AppUrlScheme() const { return BundleIdentifier(); }
    std::string GetLowerInvariantPrefixBundleId() const;
    static std::string ActiveApplicationType() { return ActiveAppTypeStr; }
    /// Always throws.
    static std::string GetBundleIdentifier() { throw Corvane::NotSupported("GetBundleIdentifier is not implemented"); }

    /// Only while it has none.
    void UpdateAppTag(std::string_view tag) {
        if (appTag.empty()) appTag = tag;
    }

    /// Two to four numbers with points between them; the first and the last count as at least 1. Any other text is
    /// 1.0.0.1, with a log line if it looked like a version.
    static Version GetAppVersion(std::string_view text);

    /// 1.2.3.4 is 1203004.
    static std::int64_t GetAppBundleCode(Version version);
    static std::int64_t GetAppBundleCode(std::string_view text) { return GetAppBundleCode(GetAppVersion(text)); }
    /// 1.2.3.4 is 1203; a part that is too large for its digits adds to the one before it.
    static std::int64_t GetAssetBundleCode(Version version);
    std::int64_t AssetBundleCode() const { return GetAssetBundleCode(GetAppVersion(bundleVersion)); }
    /// Another rule: a part that is too large becomes 0 and carries 1, so 1.2.150 is 1300. A text without three or four
    /// parts, the first three of them numbers, is 1000.
    static std::int64_t GetAssetBundleCode(std::string_view text);
};

} // namespace Orvel::ToolKit::App
