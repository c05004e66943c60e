#pragma once
#include "foundation/singletons/GlobalSingletonBehaviour.h"
#include "media/effects/EffectSettings.h"

namespace Orvel::ToolKit::Effects {

/// The program's one screen fade, to hide a change of screen:
///
///     VexoScreenFaderController::Run(ZomaAppFadingMode::OutContinued, 0.3f); // and 0.3 s later, behind the cover:
///     VexoScreenFaderController::Run(ZomaAppFadingMode::In, 0.3f);
///
/// Once it exists, the message AMEvents::uiRunScreenFading starts a fade, too. A fade ends with the scene in which its
/// fader was made. Without the template "UI/VexoScreenFader" nothing happens.
class VexoScreenFaderController final : public GlobalSingletonBehaviour<VexoScreenFaderController> {
    FIELDS(VexoScreenFaderController)
public:
    /// With the parameters that it has kept. A duration above 0 replaces theirs, also for later fades.
    static void Run(ZomaAppFadingMode mode, float duration);
    /// With these parameters, which it keeps.
    static void Run(const App::FadingParams& aFadingParams);
    /// For a routine to wait for: covers the screen, and ends `rest` seconds later, leaving it covered. Stopped before
    /// that, it uncovers the screen, unless another fade has begun.
    static Corvane::Routine Cover(float duration, float rest);
    /// Ends the fade and uncovers the screen. The next one begins with the parameters of the settings again.
    static void Stop();

    /// Settings in place of the project's own, which it otherwise loads when it first needs them.
    static void Init(EffectSettings& settings);

protected:
    void DoAwake() override;

private:
    static EffectSettings& effectSettings();
    void OnRunFading(ZomaAppFadingMode mode) { StartFade(mode, false); }
    void StartFade(ZomaAppFadingMode mode, bool alwaysFadingView);
    void Withdraw(int fade);

    App::FadingParams fadingParams;
    int lastFade = 0; // counts them
    Corvane::Ref<Corvane::SceneObject> _hFader;
};

} // namespace Orvel::ToolKit::Effects
