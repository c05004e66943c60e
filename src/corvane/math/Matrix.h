#pragma once
#include "corvane/math/Quaternion.h"

namespace Corvane {

/// A place, a turn and a size in space, combined: what its columns x, y and z do to the axes, and where the origin
/// goes.
struct Matrix {
    Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

    constexpr Vector3 Vector(Vector3 v) const { return x * v.x + y * v.y + z * v.z; }
    constexpr Vector3 Point(Vector3 p) const { return Vector(p) + origin; }
    /// Whether it leaves nothing to see of a flat picture.
    constexpr bool HidesPictures() const { return x.x * y.y == x.y * y.x; }
    /// First `b`, then `a`.
    friend constexpr Matrix operator*(const Matrix& a, const Matrix& b) {
        return {a.Vector(b.x), a.Vector(b.y), a.Vector(b.z), a.Point(b.origin)};
    }
    static constexpr Matrix Of(Vector3 position, Quaternion rotation, Vector3 scale) {
        return {rotation * Vector3(scale.x, 0, 0), rotation * Vector3(0, scale.y, 0), rotation * Vector3(0, 0, scale.z),
                position};
    }
};

/// What undoes it. With a scale of 0 in z it still undoes x and y; with one in x or y it takes all to the origin.
Matrix Inverse(const Matrix& matrix);

} // namespace Corvane
