/*
 * Loads the effect settings, passes them to the screen fader and binds the same object in the
 * container.
 */
#include "media/effects/GuiInject.h"

#include "media/effects/VexoScreenFaderController.h"

namespace Orvel::ToolKit::Effects {

EffectSettings& EffectSettingsFactory::Create() const {
    EffectSettings& settings = EffectSettings::GetEffectSettings(*prjSettings);
    VexoScreenFaderController::Init(settings);
    return settings;
}

GuiInject& GuiInject::BindGui() {
    // The factory is a temporary; the bound settings aren't part of it and outlive it.
    container.Bind<EffectSettings>().FromInstance(EffectSettingsFactory(&App::PrjSettings::Load()).Create());
    return *this;
}

} // namespace Orvel::ToolKit::Effects
