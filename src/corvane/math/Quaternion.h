#pragma once
#include "corvane/math/Vector.h"

namespace Corvane {

inline constexpr float DegreesToRadians = 0.017453292519943295f;
inline constexpr float RadiansToDegrees = 57.29577951308232f;

/// A rotation.
struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    friend constexpr bool operator==(Quaternion, Quaternion) = default;
    /// First `b`, then `a`.
    friend constexpr Quaternion operator*(Quaternion a, Quaternion b) {
        return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
                a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
    }
    friend constexpr Vector3 operator*(Quaternion q, Vector3 v) {
        Vector3 axis{q.x, q.y, q.z};
        Vector3 turned = 2.0f * Cross(axis, v);
        return v + q.w * turned + Cross(axis, turned);
    }

    /// Degrees about each axis, applied in the order z, x, y.
    static Quaternion Euler(Vector3 degrees) {
        auto about = [](float angle, Vector3 axis) {
            float half = angle * DegreesToRadians / 2;
            axis = axis * std::sin(half);
            return Quaternion{axis.x, axis.y, axis.z, std::cos(half)};
        };
        return about(degrees.y, {0, 1, 0}) * about(degrees.x, {1, 0, 0}) * about(degrees.z, {0, 0, 1});
    }
};

/// The rotation that undoes a rotation of length 1.
constexpr Quaternion Inverse(Quaternion q) { return {-q.x, -q.y, -q.z, q.w}; }

/// What turns z to `forward`, and y as near to `up` as that allows. Without a forward direction nothing turns.
Quaternion LookRotation(Vector3 forward, Vector3 up);

/// Degrees from 0 to 360 about each axis, as `Quaternion::Euler` takes them.
Vector3 ToEuler(Quaternion q);

} // namespace Corvane
