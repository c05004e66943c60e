/*
 * Small float vectors passed by value, on which the matrices, rotations and colliders build.
 * Operators work on each component by itself, and the compound ones go through the binary ones, so
 * a change to `+` also changes `+=`. `Vector2` and `Vector3` convert into each other without a
 * cast: going up sets z to 0, going down drops it. Nothing checks a divisor, so dividing by 0
 * gives infinity or NaN as floats do.
 */
#pragma once
#include <cmath>

namespace Corvane {

struct Vector2 {
    float x = 0, y = 0;

    // Exact, without tolerance: 0 equals -0, and a NaN equals nothing, not even itself.
    friend constexpr bool operator==(Vector2, Vector2) = default;
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator-(Vector2 a) { return {-a.x, -a.y}; }
    // Component by component, as for applying a scale; the product that gives one number is `Dot`.
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float f) { return {a.x * f, a.y * f}; }
    friend constexpr Vector2 operator*(float f, Vector2 a) { return a * f; }
    friend constexpr Vector2 operator/(Vector2 a, Vector2 b) { return {a.x / b.x, a.y / b.y}; }
    friend constexpr Vector2 operator/(Vector2 a, float f) { return {a.x / f, a.y / f}; }
    constexpr Vector2& operator+=(Vector2 b) { return *this = *this + b; }
    constexpr Vector2& operator-=(Vector2 b) { return *this = *this - b; }
    constexpr Vector2& operator*=(float f) { return *this = *this * f; }
};

/// World positions: x to the right, y up, larger z farther away.
struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vector3(Vector2 v) : x(v.x), y(v.y) {}
    // Implicit, so that code in the plane can take a `Vector3` as it is: the 2D colliders assign
    // the columns of a matrix straight to a `Vector2`.
    constexpr operator Vector2() const { return {x, y}; }

    friend constexpr bool operator==(Vector3, Vector3) = default;
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator-(Vector3 a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }
    friend constexpr Vector3 operator*(float f, Vector3 a) { return a * f; }
    friend constexpr Vector3 operator/(Vector3 a, Vector3 b) { return {a.x / b.x, a.y / b.y, a.z / b.z}; }
    friend constexpr Vector3 operator/(Vector3 a, float f) { return {a.x / f, a.y / f, a.z / f}; }
    constexpr Vector3& operator+=(Vector3 b) { return *this = *this + b; }
    constexpr Vector3& operator-=(Vector3 b) { return *this = *this - b; }
    constexpr Vector3& operator*=(float f) { return *this = *this * f; }

    // Only declared here, because the type is still incomplete inside its own braces; the values
    // follow below it.
    static const Vector3 Zero, One;
};
inline constexpr Vector3 Vector3::Zero{0, 0, 0};
inline constexpr Vector3 Vector3::One{1, 1, 1};

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    friend constexpr bool operator==(Vector4, Vector4) = default;
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// At right angles to both, and zero if they are parallel or one is zero. The order matters: x and
// y give z, {0, 0, 1}, while y and x give {0, 0, -1}.
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Length(Vector2 a) { return std::sqrt(Dot(a, a)); }
// Squares first, so components beyond about 1.8e19 overflow to infinity.
inline float Length(Vector3 a) { return std::sqrt(Dot(a, a)); }
inline float Distance(Vector2 a, Vector2 b) { return Length(a - b); }
inline float Distance(Vector3 a, Vector3 b) { return Length(a - b); }
/// Of length 1; a vector too short to have a direction stays zero.
inline Vector3 Normalized(Vector3 a) {
    float length = Length(a);
    // {3, 4, 0} has the length 5 and becomes {0.6, 0.8, 0}. The zero for short ones avoids a
    // division by 0, and callers such as `LookRotation` test for it.
    return length > 1e-5f ? a / length : Vector3();
}

} // namespace Corvane
