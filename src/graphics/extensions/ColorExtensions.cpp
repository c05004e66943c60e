/*
 * Does colour arithmetic channel by channel through PerChannel. Float results are left unclamped
 * unless Sanitize is used, while byte results are computed in a wider type and limited before they
 * are stored.
 */
#include "graphics/extensions/ColorExtensions.h"

#include "graphics/color/PerChannel.h"
#include "graphics/math/MathUtils.h"

#include <functional>

namespace Orvel::ToolKit::Extensions::ColorExtensions {

using namespace Utilities;
using Math::MathUtils::NanClamp;

static int ClampByte(std::int64_t value) { return int(std::clamp<std::int64_t>(value, 0, 255)); }

Color Add(Color color1, Color color2) { return PerChannel(std::plus(), color1, color2); }
Color32 Add(Color32 color1, Color32 color2) {
    return PerChannel([](int a, int b) { return ClampByte(a + b); }, color1, color2);
}

Color Subtract(Color color1, Color color0) { return PerChannel(std::minus(), color1, color0); }
Color32 Subtract(Color32 color1, Color32 color0) {
    return PerChannel([](int a, int b) { return ClampByte(a - b); }, color1, color0);
}

Color32 Multiply(Color32 color, Color32 factor) {
    // Adding 255 before the shift keeps 255 neutral without a division: 255 by 255 is 65280 >> 8,
    // which is 255, and 0 stays 0.
    return PerChannel([](int c, int f) { return (c * f + 255) >> 8; }, color, factor);
}
Color Multiply(Color color, float factor) { return color * Color{factor, factor, factor, factor}; }
Color32 Multiply(Color32 color, float factor) {
    // Clamping has to come before the cast, as converting a float outside the range of int is
    // undefined.
    return PerChannel([=](float c) { return int(NanClamp(c * factor, 0, 255, false)); }, color);
}
Color32 Multiply(Color32 color, int numerator, int denominator) {
    // The channel is widened to 64 bits because 255 times a large numerator overflows an int.
    return PerChannel([=](std::int64_t c) { return denominator ? ClampByte(c * numerator / denominator) : 0; }, color);
}

Color Divide(Color color, Color factor) { return PerChannel(std::divides(), color, factor); }
Color32 Divide(Color32 color, Color32 factor) { return Divide(Color(color), Color(factor)); }

Color Sanitize(Color color) {
    return PerChannel([](float c) { return NanClamp(c, 0, 1, true); }, color);
}

Color Grayscale(Color color, GrayscaleMode mode) {
    const float gray = ColorHelper::Grayscale(color.r, color.g, color.b, mode);
    return {gray, gray, gray, color.a};
}
Color32 Grayscale(Color32 color, GrayscaleMode mode) {
    const int gray = int(Grayscale(Color(color), mode).r * 255);
    return {gray, gray, gray, color.a};
}

Color Premultiply(Color color) { return Multiply(color, color.a).WithAlpha(color.a); }
// Multiply scales the alpha too, so it is put back last, after Sanitize has dealt with the
// infinities that an alpha of 0 causes.
Color Unpremultiply(Color color) { return Sanitize(Multiply(color, 1 / color.a)).WithAlpha(color.a); }

} // namespace Orvel::ToolKit::Extensions::ColorExtensions
