#pragma once
#include "corvane/core/Fields.h"
#include "services/app_config/VersionNumber.h"

namespace Orvel::ToolKit::Storage {

struct BundleVersions {
    FIELDS(BundleVersions, Name, Version)
    std::string Name{};
    int Version = 0;
};

/// The sound bundles that are new with a version of the app.
struct AppBundleVersion {
    FIELDS(AppBundleVersion, AppVersion, BundleVersions)
    std::string AppVersion{}; // "1.2.0"
    std::vector<Storage::BundleVersions> BundleVersions{};

    /// Nothing for a text that is no version.
    std::optional<App::VersionNumber> GetAppVersion() const { return App::ParseVersionNumber(AppVersion); }
    std::string CheckBundleNames() const;
};

/// Which version of each sound bundle suits which version of the app.
struct AudioVersions_r1 {
    FIELDS(AudioVersions_r1, VersionOfFile, VersionsInfo)
    int VersionOfFile = 0;
    std::optional<std::vector<AppBundleVersion>> VersionsInfo{};

    bool isEmpty() const { return !VersionsInfo; }
    /// As the newest entry lists it that has it and isn't newer than the app; -1 when there is none. The app's version
    /// counts with three parts. Of equal entries only the first counts, and none whose version can't be read.
    int GetBundleVersion(std::string_view name, std::string_view runningAppVersion) const;

    // For who edits the table. Like CheckBundleNames, these tell the first thing that is wrong, or are empty.
    std::string ErrorCheck() const;
    std::string CheckAppVersions() const;
};

} // namespace Orvel::ToolKit::Storage
