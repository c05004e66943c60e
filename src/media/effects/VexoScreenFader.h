#pragma once
#include "corvane/graphics/ScreenCover.h"
#include "services/app_config/FadingParams.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::Effects {

/// Covers or uncovers the whole picture with a colour, in game time. Most callers want VexoScreenFaderController.
class VexoScreenFader final : public Corvane::Component {
    FIELDS(VexoScreenFader)
public:
    /// Replaces the fade that runs, and begins at its own first alpha in this frame's picture. If the parameters say
    /// so, it counts as a fading view until it ends or is replaced. A fader that is switched off does nothing.
    void Fade(const App::FadingParams& fadingParams);
    /// Ends the fade, and uncovers the picture at once.
    void Uncover();
    /// Lays a colour over the picture, until a fade or the next call changes it.
    void DrawFullscreenQuad(Corvane::Color color);

protected:
    void Wake() override;
    void LateUpdate() override;
    void OnDisable() override { Uncover(); }

private:
    void Advance();
    void SetFadingView(bool isOn);

    App::FadingParams Fading;
    double startTime = 0, endTime = 0;
    bool isRunning = false, isFadingView = false;
    std::optional<long> lastCoveredFrame; // of a fade that has ended and doesn't stay
    Corvane::Injected<App::AppState> appState;
    Corvane::Ref<Corvane::ScreenCover> cover;
};

} // namespace Orvel::ToolKit::Effects
