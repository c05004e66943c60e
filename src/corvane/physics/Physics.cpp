#include "corvane/physics/Physics.h"

#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/scene/SceneObject.h"

namespace Corvane::Physics {

static bool IsOn(const Collider& collider, std::uint32_t layers) { return layers >> collider.Owner().layer & 1; }

RaycastHit FirstBox(Ray ray, std::uint32_t layers) {
    RaycastHit hit;
    for (BoxCollider* each : BoxCollider::All()) {
        if (!IsOn(*each, layers)) continue;
        const float distance = each->DistanceAlong(ray);
        if (std::isfinite(distance) && (!hit.collider || distance < hit.distance)) hit = {each, distance};
    }
    return hit;
}

static bool IsAbove(const Collider2D& a, const Collider2D& b) {
    auto rank = [](const Collider2D& of) { return std::pair(Physics2D::HeightOf(of), of.GetTransform().TreeOrder()); };
    return rank(a) > rank(b);
}

RaycastHit FirstFlat(Ray ray, std::uint32_t layers) {
    if (ray.direction.z == 0) return {};
    Collider2D* first = nullptr;
    float nearest = 0;
    for (Collider2D* each : Collider2D::All()) {
        if (!IsOn(*each, layers)) continue;
        const float distance = (each->GetTransform().Position().z - ray.origin.z) / ray.direction.z;
        if (distance < 0 || each->DistanceTo(ray.origin + ray.direction * distance) != 0) continue;
        if (first && (distance > nearest || (distance == nearest && !IsAbove(*each, *first)))) continue;
        first = each;
        nearest = distance;
    }
    return {first, nearest};
}

} // namespace Corvane::Physics
