#include "game/GameFixture.h"
#include "services/app_config/Brands.h"
#include "services/app_config/PrjSettings.h"

namespace Orvel::Yumbalo {
namespace {

using namespace ToolKit::App;
using ProjectSettingsTest = GameTest;

TEST_F(ProjectSettingsTest, NameTheGamesBrandAndAStoreForItsPlatform) {
    EXPECT_EQ(PrjSettings::Load().brand, ConfigLumora().Brand());
    EXPECT_EQ(PrjSettings::Load().GetAssetNameToActivePlatform("Effects"), "Effects_android_google");
}

} // namespace
} // namespace Orvel::Yumbalo
