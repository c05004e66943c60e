/*
 * Works out greys, sums, averages and extremes of colours, and packs byte colours into 32-bit
 * numbers. Sums and extremes share one fold that combines the colours channel by channel, opacity
 * included. The function handed to the fold decides which result comes out.
 */
#include "graphics/color/ColorHelper.h"

#include "corvane/core/Error.h"
#include "graphics/color/PerChannel.h"

#include <cmath>
#include <functional>

namespace Orvel::ToolKit::Utilities::ColorHelper {

float Grayscale(float r, float g, float b, GrayscaleMode mode) {
    switch (mode) {
    case GrayscaleMode::Lightness: return (std::max({r, g, b}) + std::min({r, g, b})) * 0.5f;
    // The weights add up to 1 here and in the next two modes, so a grey keeps its brightness.
    case GrayscaleMode::Luminosity: return 0.21f * r + 0.72f * g + 0.07f * b;
    case GrayscaleMode::Perceived: return std::sqrt(0.241f * r * r + 0.691f * g * g + 0.068f * b * b);
    case GrayscaleMode::W3C: return 0.299f * r + 0.587f * g + 0.114f * b;
    default: return (r + g + b) / 3;
    }
}

template<class C> static C Fold(std::span<const C> colors, C result, auto combine) {
    for (C color : colors) result = PerChannel(combine, result, color);
    return result;
}

Color Sum(std::span<const Color> colors) { return Fold(colors, Color::Clear, std::plus()); }
// Each addition goes back into a byte: 200 + 100 gives 44.
Color32 Sum(std::span<const Color32> colors) { return Fold(colors, Color32(0, 0, 0, 0), std::plus()); }

Color Average(std::span<const Color> colors) {
    return PerChannel([&](float sum) { return sum / float(colors.size()); }, Sum(colors));
}

// Can't build on the byte sum, which wraps: two channels of 200 would add up to 144 and average
// 72. So each channel is summed in a wide integer.
Color32 Average(std::span<const Color32> colors) {
    auto average = [&](std::uint8_t Color32::* channel) {
        std::size_t sum = 0;
        for (Color32 color : colors) sum += color.*channel;
        return colors.empty() ? 0 : int(sum / colors.size());
    };
    return {average(&Color32::r), average(&Color32::g), average(&Color32::b), average(&Color32::a)};
}

// The fold starts from the first colour, which meets itself once without effect. Starting from
// zero would make the minimum of positive channels 0.
template<class C> static C Extreme(std::span<const C> colors, auto choose) {
    if (colors.empty()) throw Corvane::OutOfRange("there are no colours to choose from");
    return Fold(colors, colors.front(), choose);
}
constexpr auto Larger = [](auto a, auto b) { return std::max(a, b); };
constexpr auto Smaller = [](auto a, auto b) { return std::min(a, b); };

Color Max(std::span<const Color> colors) { return Extreme(colors, Larger); }
Color32 Max(std::span<const Color32> colors) { return Extreme(colors, Larger); }
Color Min(std::span<const Color> colors) { return Extreme(colors, Smaller); }
Color32 Min(std::span<const Color32> colors) { return Extreme(colors, Smaller); }

// For example, 0x80FF0010 has red 0x10, green 0, blue 0xFF and alpha 0x80.
Color32 FromRgba(std::uint32_t value) {
    return {int(value & 255), int(value >> 8 & 255), int(value >> 16 & 255), int(value >> 24)};
}
std::uint32_t ToRgba(Color32 color) {
    // Alpha becomes unsigned before its shift, because from 128 on it would reach the sign bit of
    // an int.
    return std::uint32_t(color.r | color.g << 8 | color.b << 16) | std::uint32_t(color.a) << 24;
}

} // namespace Orvel::ToolKit::Utilities::ColorHelper
