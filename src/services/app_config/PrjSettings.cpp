/*
 * Loads the project's settings and remembers, per world, the object constructed last. The
 * constructor does the remembering, so settings read from a file and built defaults both become
 * what instance() returns, without a further load.
 */
#include "services/app_config/PrjSettings.h"

#include "corvane/core/PerWorld.h"
#include "services/app_config/ConfigSettingsAssetCreator.h"

namespace Orvel::ToolKit::App {

namespace {
struct LastLoaded {
    Corvane::Ref<PrjSettings> settings;
};
} // namespace

PrjSettings::PrjSettings() { Corvane::PerWorld<LastLoaded>().settings = this; }

PrjSettings& PrjSettings::Load() {
    return ConfigSettingsAssetCreator::CreateFromResources<PrjSettings>(SubPath, AssetName);
}

PrjSettings& PrjSettings::instance() {
    // The reference is null before the first construction and also after the asset is destroyed,
    // so both cases reach the throw.
    if (PrjSettings* settings = Corvane::PerWorld<LastLoaded>().settings.Get()) return *settings;
    throw Corvane::NullReference("PrjSettings not installed");
}

std::string PrjSettings::GetAssetNameToActivePlatform(std::string_view assetName) const {
    return ConfigSettingsAssetCreator::GetAssetNameForActivePlatform(assetName, ActivePlatformSettings().AppStore);
}

} // namespace Orvel::ToolKit::App
