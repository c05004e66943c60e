/*
 * Converts between red, green and blue and a hue with saturation and value. Both directions divide
 * the colour circle into sixths, starting at red. They also share one helper that brings the hue
 * into its first turn.
 */
#include "graphics/color/ColorHsv.h"

#include "corvane/math/Interpolate.h"

using namespace Corvane;

namespace Orvel::ToolKit::Utilities {

// The remainder keeps the sign of the hue, so a turn is added before the second one: -0.25 becomes
// 0.75.
static float Wrapped(float hue) { return std::fmod(std::fmod(hue, 1.0f) + 1, 1.0f); }

ColorHsv::ColorHsv(Color color) : Alpha(color.a) {
    const float r = color.r, g = color.g, b = color.b;
    Value = std::max(std::max(r, g), b);
    const float range = Value - std::min(std::min(r, g), b);
    // A grey has no hue. Leaving here keeps hue and saturation at 0, and avoids a division by 0,
    // for black too.
    if (range == 0) return;
    Saturation = range / Value;
    if (r == Value)
        Hue = Wrapped((g - b) / (6 * range));
    else if (g == Value)
        Hue = Wrapped((b - r) / (6 * range) + 1 / 3.0f);
    else
        Hue = Wrapped((r - g) / (6 * range) + 2 / 3.0f);
}

ColorHsv::operator Color() const {
    const float s = Clamp01(Saturation), v = Clamp01(Value);
    if (s == 0) return {v, v, v, Alpha};
    // A hue of 0.25 gives 1.5 sixths: sector 1, half-way through. At full saturation and value the
    // result is (0.5, 1, 0).
    const float sixths = Wrapped(Hue) * 6, sector = std::floor(sixths), within = sixths - sector;
    const float low = v * (1 - s), falling = v * (1 - s * within), rising = v * (1 - s * (1 - within));
    // Turning a NaN into an int is undefined, so such a hue, which an infinite one also becomes,
    // counts as sector 0.
    switch (std::isnan(sector) ? 0 : int(sector)) {
    case 1: return {falling, v, low, Alpha};
    case 2: return {low, v, rising, Alpha};
    case 3: return {low, falling, v, Alpha};
    case 4: return {rising, low, v, Alpha};
    case 5: return {v, low, falling, Alpha};
    default: return {v, rising, low, Alpha};
    }
}

void ColorHsv::Sanitize() { *this = {Wrapped(Hue), Clamp01(Saturation), Clamp01(Value), Clamp01(Alpha)}; }

} // namespace Orvel::ToolKit::Utilities
