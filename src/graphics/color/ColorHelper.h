#pragma once
#include "corvane/math/Color.h"

#include <span>

namespace Orvel::ToolKit::Utilities {

enum class GrayscaleMode { Lightness, Luminosity, Average, Perceived, W3C };

namespace ColorHelper {

using Corvane::Color, Corvane::Color32;

/// A mode that is none counts as `Average`.
float Grayscale(float r, float g, float b, GrayscaleMode mode);

// Channel by channel.

Color Sum(std::span<const Color> colors);
Color32 Sum(std::span<const Color32> colors);     // wraps round
Color Average(std::span<const Color> colors);     // of none: not a number
Color32 Average(std::span<const Color32> colors); // rounded down; of none: 0
// These throw OutOfRange for none.
Color Max(std::span<const Color> colors);
Color32 Max(std::span<const Color32> colors);
Color Min(std::span<const Color> colors);
Color32 Min(std::span<const Color32> colors);

/// Red is the lowest byte.
Color32 FromRgba(std::uint32_t value);
std::uint32_t ToRgba(Color32 color);

} // namespace ColorHelper
} // namespace Orvel::ToolKit::Utilities
