#pragma once
#include <algorithm>
#include <cstdint>

namespace Corvane {

/// Red, green, blue and opacity from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    friend constexpr bool operator==(Color, Color) = default;
    friend constexpr Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    static const Color White, Black, Clear;
};
inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};

/// The same in one byte each, as pictures hold them.
struct Color32 {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;

    friend constexpr bool operator==(Color32, Color32) = default;
    constexpr Color32() = default;
    constexpr Color32(int r, int g, int b, int a = 255)
        : r(std::uint8_t(r)),
          g(std::uint8_t(g)),
          b(std::uint8_t(b)),
          a(std::uint8_t(a)) {}
    constexpr Color32(Color c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    constexpr operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }

private:
    /// Halves go to the even neighbour; what isn't a number becomes 0.
    static constexpr std::uint8_t Byte(float value) {
        const float exact = value > 0 ? std::min(value, 1.0f) * 255 : 0;
        const int below = int(exact);
        const float rest = exact - float(below);
        return std::uint8_t(below + (rest == 0.5f ? below % 2 : rest > 0.5f));
    }
};

} // namespace Corvane
