#include "storage/audio/AudioVersions_r1.h"

#include <algorithm>
#include <locale>
#include <map>
#include <ranges>

namespace Orvel::ToolKit::Storage {

using App::VersionNumber;

int AudioVersions_r1::GetBundleVersion(std::string_view name, std::string_view runningAppVersion) const {
    if (isEmpty()) return -1;
    const VersionNumber minVersion{0, 0, 0};
    VersionNumber running = App::ParseVersionNumber(runningAppVersion).value_or(minVersion);
    running.resize(3);

    std::map<VersionNumber, const AppBundleVersion*> suitable;
    for (const AppBundleVersion& entry : *VersionsInfo)
        if (const auto version = entry.GetAppVersion(); version > minVersion && version <= running)
            suitable.try_emplace(*version, &entry);
    for (const auto& [version, entry] : suitable | std::views::reverse)
        for (const BundleVersions& bundle : entry->BundleVersions)
            if (bundle.Name == name) return bundle.Version;
    return -1;
}

std::string AudioVersions_r1::ErrorCheck() const {
    if (std::string error = CheckAppVersions(); !error.empty()) return error;
    if (isEmpty() || VersionsInfo->empty()) return "Empty version info!!!";
    for (const AppBundleVersion& entry : *VersionsInfo)
        if (entry.BundleVersions.empty()) return "Empty bundle version information for version: " + entry.AppVersion;
    for (const AppBundleVersion& entry : *VersionsInfo)
        if (std::string error = entry.CheckBundleNames(); !error.empty()) return error;
    return "";
}

std::string AudioVersions_r1::CheckAppVersions() const {
    if (isEmpty()) return "";
    for (const AppBundleVersion& entry : *VersionsInfo) {
        if (entry.AppVersion.empty()) return "Empty version field!";
        if (entry.GetAppVersion() < VersionNumber{1, 0}) return "Version '" + entry.AppVersion + "' is not correct!";
    }
    for (const AppBundleVersion& entry : *VersionsInfo)
        if (std::ranges::count(*VersionsInfo, entry.GetAppVersion(), &AppBundleVersion::GetAppVersion) > 1)
            return "Version '" + entry.AppVersion + "' has copy!";
    return "";
}

std::string AppBundleVersion::CheckBundleNames() const {
    auto isAllowed = [](char letter) { return letter == '_' || std::isalnum(letter, std::locale::classic()); };
    for (const auto& bundle : BundleVersions) {
        if (bundle.Name.empty()) return "Empty bundle name!";
        if (!std::ranges::all_of(bundle.Name, isAllowed))
            return "'str' Name must contain only letters, numbers and '_'";
        if (std::ranges::count(BundleVersions, bundle.Name, &Storage::BundleVersions::Name) > 1)
            return "Bundle with name '" + bundle.Name + "' has copy!";
    }
    return "";
}

} // namespace Orvel::ToolKit::Storage
