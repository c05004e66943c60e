/*
 * Finds where a ray enters a box by moving the ray into the box's own space, where the faces lie
 * along the axes, and cutting it with one pair of faces after the other. Enabled boxes stand in
 * one shared list, which they join and leave in `OnEnable` and `OnDisable`.
 */
#include "corvane/physics/BoxCollider.h"

#include "corvane/scene/Transform.h"

#include <limits>

namespace Corvane {

static std::vector<BoxCollider*> all;
const std::vector<BoxCollider*>& BoxCollider::All() { return all; }
void BoxCollider::OnEnable() { all.push_back(this); }
void BoxCollider::OnDisable() { std::erase(all, this); }

float BoxCollider::DistanceAlong(Ray ray) const {
    constexpr float unreachable = std::numeric_limits<float>::infinity();
    Matrix place = GetTransform().ToWorld();
    const Vector3 normal = Cross(place.x, place.y);
    // Flattened in x or y, it has no face left to meet.
    if (normal == Vector3::Zero) return unreachable;
    place.origin = place.Point(center);
    Vector3 half = size / 2;
    if (place.z == Vector3::Zero) { // flat things often have no scale along z, and then there is no way back
        place.z = normal;
        half.z = 0;
    }

    const Matrix toBox = Inverse(place);
    // The direction isn't brought back to length 1, so distances along it still count in world
    // units.
    const Vector3 origin = toBox.Point(ray.origin), direction = toBox.Vector(ray.direction);
    float enters = -unreachable, leaves = unreachable;
    for (float Vector3::* axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
        const float reach = std::abs(half.*axis), from = origin.*axis, speed = direction.*axis;
        // Parallel to this pair of faces: it is between them all the way or never.
        if (speed == 0) {
            if (std::abs(from) > reach) return unreachable;
            continue;
        }
        // From -3 at speed 1 with a reach of 0.5, it enters at 2.5 and leaves at 3.5.
        enters = std::max(enters, (-std::copysign(reach, speed) - from) / speed);
        leaves = std::min(leaves, (std::copysign(reach, speed) - from) / speed);
    }
    // A negative entry means that the ray begins inside or the box lies behind it.
    return enters >= 0 && enters <= leaves ? enters : unreachable;
}

} // namespace Corvane
