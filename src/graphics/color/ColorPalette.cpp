/*
 * Replaces a colour by the nearest entry of a palette, or rounds its channels to the steps of a
 * 16-bit format. The search compares squared distances, which rank the entries as the distances
 * would but need no root. The templates are instantiated at the end for two colour types; another
 * one needs its own line there.
 */
#include "graphics/color/ColorPalette.h"

#include "graphics/color/PerChannel.h"

#include <cmath>

using namespace Corvane;

namespace Orvel::ToolKit::Utilities {

// More than the squared distance between any two proper colours. Floats hold those of bytes exactly.
template<class C> constexpr float BestDistance = 5;
// Four channels differ by 255 at most, so this is one more than the largest sum, 260100.
template<> constexpr float BestDistance<Color32> = 4 * 255 * 255 + 1;

constexpr float Color4Factor = 15, Color5Factor = 31, Color6Factor = 63;

template<class C> C Palette<C>::Find(C color, bool withAlpha) const {
    auto squared = [](float a, float b) { return (a - b) * (a - b); };
    C nearest = color;
    float best = BestDistance<C>;
    for (C entry : palette) {
        float distance = squared(entry.r, color.r) + squared(entry.g, color.g) + squared(entry.b, color.b);
        if (withAlpha) distance += squared(entry.a, color.a);
        // A distance that is not a number fails this test, so its entry is passed over.
        if (distance < best) {
            best = distance;
            nearest = entry;
        }
    }
    return nearest;
}

static float Quantized(float channel, float factor) { return std::trunc(channel * factor + 0.5f) / factor; }
// With 5 bits, 100 * 31 / 255 is 12.16, which rounds to step 12; that step lies at 98.7, so the
// result is 99.
static int Quantized(std::uint8_t channel, float factor) { return int(Quantized(float(channel), factor / 255) + 0.5f); }

template<class C> C Palette<C>::Rgb565(C color) {
    return {Quantized(color.r, Color5Factor), Quantized(color.g, Color6Factor), Quantized(color.b, Color5Factor)};
}

template<class C> C Palette<C>::Rgba4444(C color) {
    return PerChannel([](auto channel) { return Quantized(channel, Color4Factor); }, color);
}

template class Palette<Color>;
template class Palette<Color32>;

} // namespace Orvel::ToolKit::Utilities
