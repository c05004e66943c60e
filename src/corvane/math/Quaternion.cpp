#include "corvane/math/Quaternion.h"

#include <algorithm>

namespace Corvane {

static float Positive(float degrees) { return degrees < -1e-4f ? degrees + 360 : std::max(degrees, 0.0f); }

/// Unlike `Normalized` also for very short ones.
static Vector3 Direction(Vector3 v) {
    const float length = std::hypot(v.x, v.y, v.z);
    return length > 0 ? v / length : Vector3();
}

/// From where it takes the axes. Each line is the rotation times one of its own parts; the largest loses least.
static Quaternion RotationOf(Vector3 x, Vector3 y, Vector3 z) {
    Quaternion q;
    if (x.x + y.y + z.z > 0)
        q = {y.z - z.y, z.x - x.z, x.y - y.x, 1 + x.x + y.y + z.z};
    else if (x.x >= y.y && x.x >= z.z)
        q = {1 + x.x - y.y - z.z, x.y + y.x, z.x + x.z, y.z - z.y};
    else if (y.y >= z.z)
        q = {x.y + y.x, 1 - x.x + y.y - z.z, y.z + z.y, z.x - x.z};
    else
        q = {z.x + x.z, y.z + z.y, 1 - x.x - y.y + z.z, x.y - y.x};
    const float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
    return {q.x / length, q.y / length, q.z / length, q.w / length};
}

Quaternion LookRotation(Vector3 forward, Vector3 up) {
    const Vector3 z = Direction(forward);
    if (z == Vector3()) return {};
    for (Vector3 wanted : {Direction(up), Vector3(0, 1, 0), Vector3(0, 0, 1)}) { // not along `forward`
        const Vector3 x = Normalized(Cross(wanted, z));
        if (x != Vector3()) return RotationOf(x, Cross(z, x), z);
    }
    return {};
}

Vector3 ToEuler(Quaternion q) {
    float sine = std::clamp(2 * (q.w * q.x - q.y * q.z), -1.0f, 1.0f);
    Vector3 radians;
    radians.x = std::asin(sine);
    if (std::abs(sine) < 0.99999f) {
        radians.y = std::atan2(2 * (q.x * q.z + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y));
        radians.z = std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z));
    } else { // looking straight up or down: y and z turn about the same line, so all of it goes to y
        radians.y = std::atan2(-2 * (q.x * q.z - q.w * q.y), 1 - 2 * (q.y * q.y + q.z * q.z));
    }
    Vector3 degrees = radians * RadiansToDegrees;
    return {Positive(degrees.x), Positive(degrees.y), Positive(degrees.z)};
}

} // namespace Corvane
