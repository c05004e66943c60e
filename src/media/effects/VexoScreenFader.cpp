/*
 * Runs a timed fade by setting the alpha of a screen cover. Fade stores the parameters and draws
 * the first step at once, LateUpdate advances it each frame, and the end either keeps the cover or
 * clears it a frame later. The view flag is held only while a fade that asks for it runs.
 */
#include "media/effects/VexoScreenFader.h"

#include "foundation/scene/GameObjectExtensions.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;
using enum ZomaAppFadingMode;

void VexoScreenFader::Wake() {
    cover = &EnsureComponent<ScreenCover>(*this);
    appState = &App::AppState::instance();
}

void VexoScreenFader::Fade(const App::FadingParams& fadingParams) {
    if (!IsActiveAndEnabled()) return;
    Fading = fadingParams;
    startTime = Time().game;
    endTime = startTime + Fading.duration;
    isRunning = true;
    // Left over from an earlier fade, it would make LateUpdate clear the cover that an
    // OutContinued fade should leave.
    lastCoveredFrame.reset();
    Advance();
    // A fade without duration has already ended within Advance, and setting the flag now would
    // leave it on.
    if (isRunning) SetFadingView(Fading.isAutoSetUIViewMode);
}

void VexoScreenFader::DrawFullscreenQuad(Color color) { cover->color = color; }

void VexoScreenFader::LateUpdate() {
    if (isRunning) return Advance();
    // The full cover of an ended Out stays for the frame it ended in, and goes in the next update.
    if (!lastCoveredFrame || *lastCoveredFrame == Time().frame) return;
    lastCoveredFrame.reset();
    DrawFullscreenQuad(Color::Clear);
}

void VexoScreenFader::Uncover() {
    isRunning = false;
    if (cover) DrawFullscreenQuad(Color::Clear);
    SetFadingView(false);
}

void VexoScreenFader::Advance() {
    isRunning = Time().game < endTime;
    const float progress = isRunning ? float((Time().game - startTime) / (endTime - startTime)) : 1;
    const bool covers = Fading.mode == Out || Fading.mode == OutContinued;
    // With alpha 0.8 and a quarter of the time gone, covering gives 0.2 and uncovering 0.6.
    DrawFullscreenQuad(Fading.color.WithAlpha(Fading.color.a * (covers ? progress : 1 - progress)));
    if (isRunning) return;
    if (Fading.mode == Out) lastCoveredFrame = Time().frame;
    SetFadingView(false); // last, as who hears of it may begin the next fade
}

void VexoScreenFader::SetFadingView(bool isOn) {
    const bool wasOn = std::exchange(isFadingView, isOn);
    if (!isOn && !wasOn) return; // if the bit is set, it is somebody else's
    if (isOn)
        appState->AddViewFlags(ZomaAppUIViewMode::FadingView);
    else
        appState->RemoveViewFlags(ZomaAppUIViewMode::FadingView);
}

} // namespace Orvel::ToolKit::Effects
