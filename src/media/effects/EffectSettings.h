#pragma once
#include "services/app_config/FadingParams.h"
#include "services/app_config/PrjSettings.h"

namespace Orvel::ToolKit::Effects {

/// How the screen fades and dims: one file for each platform and store.
class EffectSettings final : public Corvane::Asset {
    FIELDS(EffectSettings, fading, parentalGateBackScreen, crossPromoBannerBackScreen)
public:
    static constexpr char subPath[] = "settings/", assetName[] = "EffectSettings";

    App::FadingParams fading;
    App::BackScreenParams parentalGateBackScreen, crossPromoBannerBackScreen;

    /// Those of the running platform and its store; the defaults, and a line in the log, when they can't be had.
    /// Either stays as long as the world.
    static EffectSettings& GetEffectSettings(const App::PrjSettings& prjSettings);
};

} // namespace Orvel::ToolKit::Effects
