/*
 * Keeps the default settings that stand in for missing files, and builds asset names that carry
 * platform and store. CreateFromResources hands over each default it had to build, and a list kept
 * per world holds it from then on.
 */
#include "services/app_config/ConfigSettingsAssetCreator.h"

#include "corvane/core/PerWorld.h"
#include "corvane/system/Format.h"

namespace Orvel::ToolKit::App {

using namespace Corvane;

namespace {
// Ends the assets that still exist when the list goes; entries whose asset is already gone give
// null and are skipped.
struct MadeSettings {
    std::vector<Ref<Asset>> all;
    ~MadeSettings() {
        for (const Ref<Asset>& each : all)
            if (Asset* dying = each.Get()) {
                dying->Kill();
                dying->End();
            }
    }
};
} // namespace

void ConfigSettingsAssetCreator::KeepInPlaceOf(const std::string& address, std::string_view type, Asset& defaults) {
    // The list isn't searched first, so asking twice for the same missing file leaves two separate
    // assets here.
    PerWorld<MadeSettings>().all.push_back(&defaults);
    Log(LogLevel::Error, Format("Settings asset created in runtime!!!\n {0} by path: {1} not found", type, address));
}

std::string ConfigSettingsAssetCreator::GetAssetPath(std::string_view assetName, ZomaAppPlatform platform,
                                                     ZomaAppStore store) {
    return Format("{0}_{1}_{2}", assetName, platform, store);
}

} // namespace Orvel::ToolKit::App
