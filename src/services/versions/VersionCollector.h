#pragma once
#include "corvane/core/Container.h"
#include "services/versions/PackageVersion.h"

#include <filesystem>

namespace Orvel::ToolKit::PackagesVersionsCollector {

/// What this build is made of. Each list is read once, at its first use; one that can't be read is empty.
struct VersionCollector {
    static constexpr const char* PackagesVersionsFilePathInResources = "packages/PackagesVersions";
    static constexpr const char* LibraryVersionsFilePathInResources = "packages/LibraryVersions";
    // The files behind these addresses.
    static std::filesystem::path PackagesVersionsFilePathInEditor();
    static std::filesystem::path LibraryVersionsFilePathInEditor();

    /// The project's own libraries: the program's version, and after a "+" a fingerprint of their sources.
    static std::span<const PackageVersion> PackagesVersions();
    /// The machine's packages that it was built with.
    static std::span<const PackageVersion> LibraryVersions();

    /// One debug line for each list, which the log shows only when its lowest level is Debug.
    static void PrintPackagesVersions();
};

/// Prints the versions at the start, unless this is a development build.
class VersionCollectorRuntimeLog final : public Corvane::IInitializable {
public:
    void Initialize() override;
};

Corvane::Container& BindVersionsRuntimeLog(Corvane::Container& container);

} // namespace Orvel::ToolKit::PackagesVersionsCollector
