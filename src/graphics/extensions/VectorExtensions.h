/*
 * Small free functions on vectors, in one namespace for each vector size, that share the scalar
 * helpers in `Components`. `Max` and `Min` fold the components pairwise through `Larger` and
 * `Smaller`. `Swizzle` lists the components in order and lets the number of indices choose the
 * `Pick` overload, and so the size of the result; `Pick` reads each component through `At`, the
 * one place where an index is checked. Nothing here holds state.
 */
#pragma once
#include "corvane/core/Error.h"
#include "corvane/math/Vector.h"

#include <concepts>

// The same family for two, three and four components; all give copies. Where `Min` and `Max` compare with what isn't a
// number, the later component wins. `Swizzle` makes a vector of the components at two to four indices, and throws
// OutOfRange for one that isn't there.

namespace Orvel::ToolKit::Extensions {

using Corvane::Vector2, Corvane::Vector3, Corvane::Vector4;

namespace Components {

// A comparison with NaN is false, so `b` comes back when either side is NaN. For (5, NaN, 3),
// `Max` first gets NaN and then 3.
constexpr float Larger(float a, float b) { return a > b ? a : b; }
constexpr float Smaller(float a, float b) { return a < b ? a : b; }

inline float At(std::initializer_list<float> all, int index) {
    // The cast turns a negative index into a huge one, so a single comparison covers both ends:
    // for three components, -1 fails just as 3 does.
    if (std::size_t(index) < all.size()) return all.begin()[index];
    throw Corvane::OutOfRange("Invalid Vector" + std::to_string(all.size()) + " index!");
}
inline Vector2 Pick(std::initializer_list<float> all, int x, int y) { return {At(all, x), At(all, y)}; }
inline Vector3 Pick(std::initializer_list<float> all, int x, int y, int z) {
    return {At(all, x), At(all, y), At(all, z)};
}
inline Vector4 Pick(std::initializer_list<float> all, int x, int y, int z, int w) {
    return {At(all, x), At(all, y), At(all, z), At(all, w)};
}

} // namespace Components

namespace Vector2Extensions {

// Not constexpr like its neighbours, because std::abs for floats is constexpr only from C++23 on.
inline Vector2 Absolute(Vector2 v) { return {std::abs(v.x), std::abs(v.y)}; }
constexpr Vector2 Divide(Vector2 v, float factor) { return v / factor; }
constexpr Vector2 Divide(Vector2 v, Vector2 factor) { return v / factor; }
constexpr Vector2 Multiply(Vector2 v, float factor) { return v * factor; }
constexpr Vector2 Multiply(Vector2 v, Vector2 factor) { return v * factor; }
constexpr float Max(Vector2 v) { return Components::Larger(v.x, v.y); }
constexpr float Min(Vector2 v) { return Components::Smaller(v.x, v.y); }
constexpr Vector2 SetX(Vector2 v, float value) { return {value, v.y}; }
constexpr Vector2 SetY(Vector2 v, float value) { return {v.x, value}; }
constexpr Vector3 To3D(Vector2 v, float z = 0) { return {v.x, v.y, z}; }
// `w` is 0 unless given, which in homogeneous coordinates means a direction; for a point, pass 1.
constexpr Vector4 To4D(Vector2 v, float z = 0, float w = 0) { return {v.x, v.y, z, w}; }
// Only two, three or four indices fit a `Pick`; another count doesn't compile, nor does an index
// of a type other than int. Indices may repeat: (7, 8) with 1, 0, 1 gives the Vector3 (8, 7, 8).
auto Swizzle(Vector2 v, std::same_as<int> auto... indices) { return Components::Pick({v.x, v.y}, indices...); }

} // namespace Vector2Extensions

namespace Vector3Extensions {

inline Vector3 Absolute(Vector3 v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z)}; }
constexpr Vector3 Divide(Vector3 v, float factor) { return v / factor; }
constexpr Vector3 Divide(Vector3 v, Vector3 factor) { return v / factor; }
constexpr Vector3 Multiply(Vector3 v, float factor) { return v * factor; }
constexpr Vector3 Multiply(Vector3 v, Vector3 factor) { return v * factor; }
constexpr float Max(Vector3 v) { return Components::Larger(Components::Larger(v.x, v.y), v.z); }
constexpr float Min(Vector3 v) { return Components::Smaller(Components::Smaller(v.x, v.y), v.z); }
constexpr Vector3 SetX(Vector3 v, float value) { return {value, v.y, v.z}; }
constexpr Vector3 SetY(Vector3 v, float value) { return {v.x, value, v.z}; }
constexpr Vector3 SetZ(Vector3 v, float value) { return {v.x, v.y, value}; }
// Relies on the implicit conversion from Vector3 to Vector2.
constexpr Vector2 To2D(Vector3 v) { return v; }
constexpr Vector4 To4D(Vector3 v, float w = 0) { return {v.x, v.y, v.z, w}; }
auto Swizzle(Vector3 v, std::same_as<int> auto... indices) { return Components::Pick({v.x, v.y, v.z}, indices...); }

} // namespace Vector3Extensions

namespace Vector4Extensions {

inline Vector4 Absolute(Vector4 v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z), std::abs(v.w)}; }
constexpr Vector4 Divide(Vector4 v, Vector4 f) { return {v.x / f.x, v.y / f.y, v.z / f.z, v.w / f.w}; }
// Spreads the factor over a vector for the overload above, which must stay declared first: these
// are no templates, so a call finds only what precedes it.
constexpr Vector4 Divide(Vector4 v, float f) { return Divide(v, {f, f, f, f}); }
constexpr Vector4 Multiply(Vector4 v, Vector4 f) { return {v.x * f.x, v.y * f.y, v.z * f.z, v.w * f.w}; }
constexpr Vector4 Multiply(Vector4 v, float f) { return Multiply(v, {f, f, f, f}); }
constexpr float Max(Vector4 v) {
    // (1, 4, 3, 2) gives 4 and 3, then 4.
    return Components::Larger(Components::Larger(v.x, v.y), Components::Larger(v.z, v.w));
}
constexpr float Min(Vector4 v) {
    return Components::Smaller(Components::Smaller(v.x, v.y), Components::Smaller(v.z, v.w));
}
constexpr Vector4 SetX(Vector4 v, float value) { return {value, v.y, v.z, v.w}; }
constexpr Vector4 SetY(Vector4 v, float value) { return {v.x, value, v.z, v.w}; }
constexpr Vector4 SetZ(Vector4 v, float value) { return {v.x, v.y, value, v.w}; }
constexpr Vector4 SetW(Vector4 v, float value) { return {v.x, v.y, v.z, value}; }
constexpr Vector2 To2D(Vector4 v) { return {v.x, v.y}; }
constexpr Vector3 To3D(Vector4 v) { return {v.x, v.y, v.z}; }
auto Swizzle(Vector4 v, std::same_as<int> auto... indices) {
    return Components::Pick({v.x, v.y, v.z, v.w}, indices...);
}

} // namespace Vector4Extensions
} // namespace Orvel::ToolKit::Extensions
