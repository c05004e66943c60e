/*
 * Checks the project settings against the game: the loaded settings must name the game's brand and
 * an asset name with the platform and store added, and the bundle version in both mobile settings
 * must equal the last entry of the collected package versions.
 */
#include "game/GameFixture.h"
#include "game/installers/ToolKitInstaller.h"
#include "services/app_config/Brands.h"
#include "services/app_config/PrjSettings.h"
#include "services/versions/VersionCollector.h"

namespace Orvel::Yumbalo {
namespace {

using namespace ToolKit::App;
using ProjectSettingsTest = GameTest;

TEST_F(ProjectSettingsTest, NameTheGamesBrandAndAStoreForItsPlatform) {
    EXPECT_EQ(PrjSettings::Load().brand, ConfigLumora().Brand());
    EXPECT_EQ(PrjSettings::Load().GetAssetNameToActivePlatform("Effects"), "Effects_android_google");
}

TEST_F(ProjectSettingsTest, HaveTheVersionThatTheBuildFoundInTheProgram) {
    using namespace ToolKit::PackagesVersionsCollector;
    const auto built = VersionCollector::PackagesVersions();
    // An empty list has no last entry, so the test stops here before back() is called on it.
    ASSERT_FALSE(built.empty());
    const auto& installer = Corvane::Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller");
    for (const auto& settings : {installer.AndroidAppSettings, installer.IOSAppSettings})
        EXPECT_EQ(settings->appInfo.bundleVersion, PackageVersion::ToStandardVersion(built.back().Version))
            << "settings/AppSettings.json and src/program/main.cpp have to agree";
}

} // namespace
} // namespace Orvel::Yumbalo
