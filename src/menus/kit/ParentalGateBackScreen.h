#pragma once
#include "corvane/scene/Component.h"
#include "media/effects/EffectSettings.h"

namespace Orvel::ToolKit::StandardMenus {

/// Tints the renderer of its object as the effect settings want the screen behind a gate. A material that names a
/// shader is tinted only if it has the colour "_Color".
class ParentalGateBackScreen final : public Corvane::Component {
    FIELDS(ParentalGateBackScreen)
protected:
    void Construct(Corvane::Ref<Effects::EffectSettings> settings) { effectSettings = settings; }
    void Start() override;

private:
    Corvane::Ref<Effects::EffectSettings> effectSettings;
};

} // namespace Orvel::ToolKit::StandardMenus
