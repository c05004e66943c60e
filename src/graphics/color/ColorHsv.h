#pragma once
#include "corvane/math/Color.h"

namespace Orvel::ToolKit::Utilities {

/// A colour by its place in the rainbow. It turns into the engine's colours, and is made from them, without loss.
struct ColorHsv {
    float Hue = 0; // in turns: 0 red, 1/3 green, 2/3 blue
    float Saturation = 0, Value = 0, Alpha = 0;

    ColorHsv() = default;
    ColorHsv(float hue, float saturation, float value, float alpha)
        : Hue(hue),
          Saturation(saturation),
          Value(value),
          Alpha(alpha) {}
    ColorHsv(Corvane::Color color);
    ColorHsv(Corvane::Color32 color) : ColorHsv(Corvane::Color(color)) {}

    /// As if it were sanitized, but for the opacity.
    operator Corvane::Color() const;
    operator Corvane::Color32() const { return operator Corvane::Color(); }

    /// Wraps the hue into its first turn, and holds the others within 0 to 1.
    void Sanitize();
};

} // namespace Orvel::ToolKit::Utilities
