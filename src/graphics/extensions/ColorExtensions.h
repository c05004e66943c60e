#pragma once
#include "graphics/color/ColorHelper.h"

/// Arithmetic on all four channels. Floats may leave 0 to 1; bytes stop at 0 and 255.
namespace Orvel::ToolKit::Extensions::ColorExtensions {

using Corvane::Color, Corvane::Color32, Utilities::GrayscaleMode;

Color Add(Color color1, Color color2);
Color32 Add(Color32 color1, Color32 color2);
Color Subtract(Color color1, Color color0);
Color32 Subtract(Color32 color1, Color32 color0);
constexpr Color Multiply(Color color, Color factor) { return color * factor; }
Color32 Multiply(Color32 color, Color32 factor);
Color Multiply(Color color, float factor);
Color32 Multiply(Color32 color, float factor);
/// A denominator of 0 gives 0.
Color32 Multiply(Color32 color, int numerator, int denominator);
Color Divide(Color color, Color factor);
/// 0 by 0 is 0; all else by 0 is 255.
Color32 Divide(Color32 color, Color32 factor);

/// Exactly, without a tolerance.
constexpr bool SameAs(Color color0, Color color1) { return color0 == color1; }
constexpr bool SameAs(Color32 color0, Color32 color1) { return color0 == color1; }
/// Within 0 to 1; what isn't a number becomes 1.
Color Sanitize(Color color);

// ---- These leave the opacity alone ----

Color Grayscale(Color color, GrayscaleMode mode);
Color32 Grayscale(Color32 color, GrayscaleMode mode);
Color Premultiply(Color color);
inline Color32 Premultiply(Color32 color) { return Premultiply(Color(color)); }
/// Sanitized, so what is wholly transparent becomes white.
Color Unpremultiply(Color color);
inline Color32 Unpremultiply(Color32 color) { return Unpremultiply(Color(color)); }

// ---- Copies with one channel replaced ----

constexpr Color SetR(Color c, float value) { return {value, c.g, c.b, c.a}; }
constexpr Color SetG(Color c, float value) { return {c.r, value, c.b, c.a}; }
constexpr Color SetB(Color c, float value) { return {c.r, c.g, value, c.a}; }
constexpr Color SetA(Color c, float value) { return c.WithAlpha(value); }
constexpr Color32 SetR(Color32 c, int value) { return {value, c.g, c.b, c.a}; }
constexpr Color32 SetG(Color32 c, int value) { return {c.r, value, c.b, c.a}; }
constexpr Color32 SetB(Color32 c, int value) { return {c.r, c.g, value, c.a}; }
constexpr Color32 SetA(Color32 c, int value) { return {c.r, c.g, c.b, value}; }

} // namespace Orvel::ToolKit::Extensions::ColorExtensions
