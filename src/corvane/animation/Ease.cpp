/*
 * Derives all easings from their In curves: Out is that curve turned round, and InOut joins half
 * of each. This relies on the enum's order after Linear.
 */
#include "corvane/animation/Ease.h"

#include <cmath>
#include <numbers>

namespace Corvane {

static float Gather(Ease in, float t) {
    switch (in) {
    case Ease::InSine: return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
    case Ease::InQuadratic: return t * t;
    case Ease::InCubic: return t * t * t;
    default: return t;
    }
}

float Eased(Ease ease, float time) {
    if (ease == Ease::Linear) return time;
    // OutCubic is kind 7: 7 / 3 * 3 = 6 leads to InCubic, and the remainder 1 means Out.
    int kind = int(ease) - int(Ease::InSine); // in threes: In, Out, InOut
    auto in = Ease(int(Ease::InSine) + kind / 3 * 3);
    switch (kind % 3) {
    case 0: return Gather(in, time);
    case 1: return 1 - Gather(in, 1 - time);
    default: return time < 0.5f ? Gather(in, 2 * time) / 2 : 1 - Gather(in, 2 - 2 * time) / 2;
    }
}

} // namespace Corvane
