/*
 * Serves the two version lists that ship with the program and can print them to the debug log.
 * Each list sits in a file object kept per world, so its constructor reads the content at the
 * first request and later calls get a view of the same entries. Outside development builds the
 * start-up logger prints both, which reads them if nobody asked before.
 */
#include "services/versions/VersionCollector.h"

#include "corvane/assets/Content.h"
#include "corvane/core/PerWorld.h"
#include "corvane/system/Device.h"
#include "services/logging/LogFactory.h"
#include "services/versions/PackagesVersionsFile.h"

namespace Orvel::ToolKit::PackagesVersionsCollector {

using namespace Corvane;

namespace {

// Each list has a wrapper type of its own, because PerWorld finds its object by type and both
// lists are a PackagesVersionsFile.
struct Packages {
    PackagesVersionsFile file{VersionCollector::PackagesVersionsFilePathInResources};
};
struct Libraries {
    PackagesVersionsFile file{VersionCollector::LibraryVersionsFilePathInResources};
};

void Print(const std::string& heading, std::span<const PackageVersion> packages) {
    std::string text = heading + "\n";
    // The flag is true for all entries but the last: true, true, false for three. With no entries
    // the loop doesn't run, so back() isn't called on an empty span.
    for (const PackageVersion& package : packages) text += package.ToString(&package != &packages.back());
    LogFactory::CreateFor<VersionCollector>().Debug(text);
}

std::filesystem::path FileAt(const std::string& address) { return Content::PathOf(address + ".json"); }

} // namespace

std::filesystem::path VersionCollector::PackagesVersionsFilePathInEditor() {
    return FileAt(PackagesVersionsFilePathInResources);
}

std::filesystem::path VersionCollector::LibraryVersionsFilePathInEditor() {
    return FileAt(LibraryVersionsFilePathInResources);
}

std::span<const PackageVersion> VersionCollector::PackagesVersions() {
    return PerWorld<Packages>().file.PackageVersions;
}

std::span<const PackageVersion> VersionCollector::LibraryVersions() {
    return PerWorld<Libraries>().file.PackageVersions;
}

void VersionCollector::PrintPackagesVersions() {
    Print("Corvane packages:", PackagesVersions());
    Print("Library packages:", LibraryVersions());
}

void VersionCollectorRuntimeLog::Initialize() {
    if (!ThisDevice().isDevelopmentBuild) VersionCollector::PrintPackagesVersions();
}

Container& BindVersionsRuntimeLog(Container& container) {
    container.Bind<VersionCollectorRuntimeLog>().To<IInitializable>().NonLazy();
    return container;
}

} // namespace Orvel::ToolKit::PackagesVersionsCollector
