/*
 * Finds the effect settings for the running platform, and falls back to defaults so that callers
 * get a usable reference in either case.
 */
#include "media/effects/EffectSettings.h"

#include "corvane/assets/OwnAsset.h"
#include "corvane/core/Log.h"
#include "corvane/core/PerWorld.h"
#include "services/app_config/ConfigSettingsAssetCreator.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

EffectSettings& EffectSettings::GetEffectSettings(const App::PrjSettings& prjSettings) {
    try {
        // Inside the try, so that failing to work out the name leads to the defaults just as
        // failing to load does.
        const std::string name = prjSettings.GetAssetNameToActivePlatform(assetName);
        return App::ConfigSettingsAssetCreator::CreateFromResources<EffectSettings>(subPath, name);
    } catch (const std::exception& error) {
        Log(Corvane::LogLevel::Warning, std::string("The effect settings are the defaults: ") + error.what());
        // Kept per world, because a reference to a local object would dangle after the return.
        return PerWorld<OwnAsset<EffectSettings>>().Get();
    }
}

} // namespace Orvel::ToolKit::Effects
