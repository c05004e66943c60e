#pragma once
#include "services/versions/PackageVersion.h"

namespace Orvel::ToolKit::PackagesVersionsCollector {

/// A list of versions, as the build writes it (tools/versions).
struct PackagesVersionsFile {
    FIELDS(PackagesVersionsFile, PackageVersions)
    std::vector<PackageVersion> PackageVersions;

    PackagesVersionsFile() = default;
    explicit PackagesVersionsFile(std::vector<PackageVersion> versions) : PackageVersions(std::move(versions)) {}
    /// Reads the content at this address, or else the file of this name. Any failure is an error line and no entries.
    explicit PackagesVersionsFile(const std::string& filePath);

    /// A running program never writes the lists.
    bool SaveToFile(const std::string&) const { return false; }
};

} // namespace Orvel::ToolKit::PackagesVersionsCollector
