#include "corvane/math/Quaternion.h"

#include <algorithm>

namespace Corvane {

static float Positive(float degrees) { return degrees < -1e-4f ? degrees + 360 : std::max(degrees, 0.0f); }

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
