/*
 * Tints one graphic and lets all waiters share a single TaskSource.
 */
#include "game/game_ui/Fader.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

Task<> Fader::Fade(bool fadeOut) {
    Color target = fadeOut ? fadeOutColor : fadeInColor;
    if (!fading.IsPlaying()) {
        if (fader->color == target) return {};
        // Reset only from rest: a fade that interrupts another keeps `end`, so earlier waiters are
        // released too.
        end.Reset();
    }
    fading.Kill();
    fader->catchesTouches = true;
    fading = Tweens::Tint(*fader, target, 0.3f).SetRealTime().OnComplete([this] { End(); });
    return end.Get();
}

void Fader::End() {
    fader->catchesTouches = false;
    end.TrySet();
}

} // namespace Orvel::Yumbalo
