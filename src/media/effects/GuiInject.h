#pragma once
#include "corvane/core/Container.h"
#include "media/effects/EffectSettings.h"

namespace Orvel::ToolKit::Effects {

class EffectSettingsFactory {
public:
    explicit EffectSettingsFactory(Corvane::Ref<App::PrjSettings> prjSettings) : prjSettings(prjSettings) {}
    /// Loads the settings, and hands them to the screen fader, too.
    EffectSettings& Create() const;

private:
    Corvane::Ref<App::PrjSettings> prjSettings;
};

struct GuiInject {
    Corvane::Container& container;

    /// EffectSettings, loaded now for the project's platform and store.
    GuiInject& BindGui();
};
inline GuiInject DiGui(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::Effects
