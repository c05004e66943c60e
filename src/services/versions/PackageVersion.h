#pragma once
#include "corvane/core/Fields.h"

namespace Orvel::ToolKit::PackagesVersionsCollector {

/// One package or library that the build is made of.
struct PackageVersion {
    FIELDS(PackageVersion, Name, Version)
    std::string Name, Version;

    static constexpr std::string_view PackageNamePrefixForCorvaneCategory = "com.corvane";
    static constexpr std::string_view PackageNamePrefixFor3rdPartyCategory = "Orvel.3rdParty";
    static constexpr std::string_view PackageNamePrefixForToolKitCategory = "Orvel.ToolKit";
    static constexpr std::string_view PackageNamePrefixForLegacyCategory = "Orvel.Legacy";
    static constexpr std::string_view CategoryNameForCorvanePackage = "Corvane";
    static constexpr std::string_view CategoryNameFor3rdPartyPackage = "3rdParty";
    static constexpr std::string_view CategoryNameForToolKitPackage = "ToolKit";
    static constexpr std::string_view CategoryNameForLegacyPackage = "Legacy";
    static constexpr std::string_view CategoryNameForOtherPackage = "Other";

    /// By the beginning of its name.
    std::string_view Category() const;
    /// "NAME : VERSION"
    std::string ToString(bool addNewLineToEnd = false) const;

    /// The three numbers at the end of a text, or before its "+" or "-": 1.2.3 of 1.2.3-preview.4. Else empty.
    static std::string ToStandardVersion(const std::string& text);
    /// Whether both lists agree in the standard versions of the names that they share. Each difference is an error
    /// line, and `fromConfig` takes the module's version. Throws when it has a name twice.
    static bool CheckModulesDiff(std::span<PackageVersion> fromConfig, std::span<const PackageVersion> fromModules);
};

} // namespace Orvel::ToolKit::PackagesVersionsCollector
