#pragma once
#include "corvane/core/Error.h"
#include "corvane/math/Vector.h"
#include "corvane/math/VectorInt.h"
#include "corvane/system/Format.h"

#include <algorithm>
#include <climits>
#include <utility>

namespace Orvel::ToolKit::Utilities::Math {

/// A vector of whole numbers: `Int2D` or `Short2D`. Results that don't fit wrap round. Division cuts towards 0, and
/// gives 0 for a divisor of 0.
template<class Number> struct Whole2D {
    Number X = 0, Y = 0;

    constexpr Whole2D() = default;
    constexpr Whole2D(int x, int y) : X(Number(x)), Y(Number(y)) {}
    template<class Other> constexpr Whole2D(Whole2D<Other> v) : Whole2D(v.X, v.Y) {}
    template<std::integral Other> constexpr Whole2D(std::pair<Other, Other> v) : Whole2D(v.first, v.second) {}
    constexpr Whole2D(Corvane::Vector2Int v) : Whole2D(v.x, v.y) {}
    /// Cuts towards 0. What lies beyond the range of int counts as its end, and what is not a number as 0.
    explicit Whole2D(Corvane::Vector2 v) : Whole2D(ToInt(v.x), ToInt(v.y)) {}
    static Whole2D Floor(Corvane::Vector2 v) { return {ToInt(std::floor(v.x)), ToInt(std::floor(v.y))}; }
    static Whole2D Ceil(Corvane::Vector2 v) { return {ToInt(std::ceil(v.x)), ToInt(std::ceil(v.y))}; }
    /// Halves go to the even neighbour.
    static Whole2D Round(Corvane::Vector2 v) { return {ToInt(std::nearbyint(v.x)), ToInt(std::nearbyint(v.y))}; }

    constexpr operator Corvane::Vector2() const { return {float(X), float(Y)}; }
    constexpr operator Corvane::Vector2Int() const { return {X, Y}; }
    template<std::integral Other> constexpr operator std::pair<Other, Other>() const { return {Other(X), Other(Y)}; }

    constexpr void Set(int x, int y) { *this = {x, y}; }
    /// X at 0, Y at 1; throws OutOfRange for any other.
    Number& operator[](int index) {
        if (index != 0 && index != 1) throw Corvane::OutOfRange(Corvane::Format("Invalid index: {0}", index));
        return index == 0 ? X : Y;
    }
    Number operator[](int index) const { return const_cast<Whole2D&>(*this)[index]; }

    /// One side of a calculation, with room for its result: a vector, or a whole number that serves both components.
    struct Operand {
        std::int64_t x, y;

        constexpr Operand(Whole2D v) : x(v.X), y(v.Y) {}
        constexpr Operand(std::integral auto both) : x(int(both)), y(x) {}
    };
    friend constexpr bool operator==(Whole2D, Whole2D) = default;
    friend constexpr Whole2D operator-(Whole2D v) { return 0 - v; }
    friend constexpr Whole2D operator+(Operand a, Operand b) { return {int(a.x + b.x), int(a.y + b.y)}; }
    friend constexpr Whole2D operator-(Operand a, Operand b) { return {int(a.x - b.x), int(a.y - b.y)}; }
    friend constexpr Whole2D operator*(Operand a, Operand b) { return {int(a.x * b.x), int(a.y * b.y)}; }
    friend constexpr Whole2D operator/(Operand a, Operand b) {
        return {b.x ? int(a.x / b.x) : 0, b.y ? int(a.y / b.y) : 0};
    }

    /// These two never wrap.
    float Magnitude() const { return Distance(*this, {}); }
    static float Distance(Whole2D a, Whole2D b) { return float(std::hypot(double(a.X) - b.X, double(a.Y) - b.Y)); }
    constexpr int SquaredMagnitude() const { return Dot(*this, *this); }
    static constexpr int Dot(Whole2D a, Whole2D b) {
        return int(unsigned(a.X) * unsigned(b.X) + unsigned(a.Y) * unsigned(b.Y));
    }

    constexpr Number Min() const { return std::min(X, Y); }
    constexpr Number Max() const { return std::max(X, Y); }
    static constexpr Whole2D Min(Whole2D a, Whole2D b) { return {std::min(a.X, b.X), std::min(a.Y, b.Y)}; }
    static constexpr Whole2D Max(Whole2D a, Whole2D b) { return {std::max(a.X, b.X), std::max(a.Y, b.Y)}; }
    constexpr Whole2D Abs() const { return Max(*this, -*this); }
    /// Where the limits have crossed, what is below `min` still becomes `min`.
    constexpr void Clamp(Whole2D min, Whole2D max) {
        X = X < min.X ? min.X : std::min(X, max.X);
        Y = Y < min.Y ? min.Y : std::min(Y, max.Y);
    }

    constexpr int GetHashCode() const { return int(Bits(Y) ^ Bits(X) * 33); }
    /// A `Short2D` calls itself "Int2D", too.
    std::string ToString() const { return Corvane::Format("Int2D({0}, {1})", X, Y); }

private:
    static int ToInt(float value) { return std::isnan(value) ? 0 : int(std::clamp<double>(value, INT_MIN, INT_MAX)); }
    /// A short fills both halves.
    static constexpr unsigned Bits(Number n) { return sizeof n == 2 ? std::uint16_t(n) * 0x10001u : unsigned(n); }
};

using Int2D = Whole2D<std::int32_t>;
using Short2D = Whole2D<std::int16_t>;

} // namespace Orvel::ToolKit::Utilities::Math

template<class Number> struct std::hash<Orvel::ToolKit::Utilities::Math::Whole2D<Number>> {
    std::size_t operator()(Orvel::ToolKit::Utilities::Math::Whole2D<Number> v) const { return v.GetHashCode(); }
};
