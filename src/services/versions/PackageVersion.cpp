/*
 * Sorts packages into categories, formats them, and compares the configured versions with those of
 * the modules. The comparison reduces both sides with ToStandardVersion, so suffixes such as
 * "-preview.4" don't count as a difference.
 */
#include "services/versions/PackageVersion.h"

#include "corvane/core/OrderedMap.h"
#include "services/logging/LogFactory.h"

#include <regex>

namespace Orvel::ToolKit::PackagesVersionsCollector {

// Case matters, and no prefix begins with another, so the order of these tests doesn't affect the
// result.
std::string_view PackageVersion::Category() const {
    if (Name.starts_with(PackageNamePrefixForCorvaneCategory)) return CategoryNameForCorvanePackage;
    if (Name.starts_with(PackageNamePrefixFor3rdPartyCategory)) return CategoryNameFor3rdPartyPackage;
    if (Name.starts_with(PackageNamePrefixForToolKitCategory)) return CategoryNameForToolKitPackage;
    if (Name.starts_with(PackageNamePrefixForLegacyCategory)) return CategoryNameForLegacyPackage;
    return CategoryNameForOtherPackage;
}

std::string PackageVersion::ToString(bool addNewLineToEnd) const {
    return Name + " : " + Version + (addNewLineToEnd ? "\n" : "");
}

std::string PackageVersion::ToStandardVersion(const std::string& text) {
    static const std::regex pattern(R"((\d+\.?){3}(?=$|\+|-))");
    std::smatch match;
    return std::regex_search(text, match, pattern) ? match.str() : "";
}

bool PackageVersion::CheckModulesDiff(std::span<PackageVersion> fromConfig,
                                      std::span<const PackageVersion> fromModules) {
    Corvane::OrderedMap<std::string, std::string> configured;
    for (const PackageVersion& package : fromConfig) configured.Add(package.Name, package.Version);

    bool agree = true;
    for (const PackageVersion& module : fromModules) {
        const std::string* version = configured.Find(module.Name);
        // Modules that the config doesn't name are skipped. Two versions without a standard form
        // both reduce to an empty text and so agree.
        if (!version || ToStandardVersion(*version) == ToStandardVersion(module.Version)) continue;
        LogFactory::CreateFor<PackageVersion>().Error(
            "Module '{0}' has different versions in packages.config {1} and modules directory {2}", module.Name,
            *version, module.Version);
        // The name came from fromConfig, so the search finds it. The entry takes the module's full
        // version, suffix included.
        std::ranges::find(fromConfig, module.Name, &PackageVersion::Name)->Version = module.Version;
        agree = false;
    }
    return agree;
}

} // namespace Orvel::ToolKit::PackagesVersionsCollector
