#include "corvane/physics/Physics.h"

#include "corvane/graphics/Enclosure.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/Canvas.h"

namespace Corvane::Physics {

bool IsFound(const Collider& collider, std::uint32_t layers, const Camera* through) {
    if (!collider.IsInWorld(layers)) return false;
    const Canvas* canvas = through ? collider.GetCanvas() : nullptr;
    const Camera* only = canvas ? canvas->ShownBy() : nullptr;
    return !only || only == through;
}

static float DistanceTo(float z, Ray ray) { return (z - ray.origin.z) / ray.direction.z; }

/// How far a ray goes to a collider that it meets after this distance. One in an enclosure is met where that stands.
static float DistanceTo(const Collider& collider, Ray ray, float distance) {
    const Enclosure* enclosure = std::isfinite(distance) ? Enclosure::Around(collider.GetTransform()) : nullptr;
    if (!enclosure || ray.direction.z == 0) return distance;
    distance = DistanceTo(enclosure->GetTransform().Position().z, ray);
    return distance >= 0 && Physics2D::IsWithinReach(collider, ray.origin + ray.direction * distance) ? distance
                                                                                                      : INFINITY;
}

RaycastHit FirstBox(Ray ray, std::uint32_t layers, const Camera* through) {
    RaycastHit hit;
    for (BoxCollider* each : BoxCollider::All()) {
        if (!IsFound(*each, layers, through)) continue;
        const float distance = DistanceTo(*each, ray, each->DistanceAlong(ray));
        if (std::isfinite(distance) && (!hit.collider || distance < hit.distance)) hit = {each, distance};
    }
    return hit;
}

static bool IsAbove(const Collider& a, const Collider& b) {
    auto rank = [](const Collider& of) { return std::pair(Physics2D::HeightOf(of), of.GetTransform().TreeOrder()); };
    return rank(a) > rank(b);
}

RaycastHit FirstFlat(Ray ray, std::uint32_t layers, const Camera* through) {
    if (ray.direction.z == 0) return {};
    Collider2D* first = nullptr;
    float nearest = 0;
    for (Collider2D* each : Collider2D::All()) {
        if (!IsFound(*each, layers, through)) continue;
        const float own = DistanceTo(each->GetTransform().Position().z, ray);
        if (own < 0 || each->DistanceTo(ray.origin + ray.direction * own) != 0) continue;
        const float distance = DistanceTo(*each, ray, own);
        if (!std::isfinite(distance)) continue;
        if (first && (distance > nearest || (distance == nearest && !IsAbove(*each, *first)))) continue;
        first = each;
        nearest = distance;
    }
    return {first, nearest};
}

Collider* TopmostOnScreen(Vector2 pixel) {
    Collider* topmost = nullptr;
    auto consider = [&](Collider& each) {
        if (each.GetCanvas()->IsShown() && (!topmost || IsAbove(each, *topmost))) topmost = &each;
    };
    for (Collider2D* each : Collider2D::All())
        if (each->IsOnScreen() && each->DistanceTo(pixel) == 0) consider(*each);
    const Ray intoScreen{{pixel.x, pixel.y, -100'000}, {0, 0, 1}};
    for (BoxCollider* each : BoxCollider::All())
        if (each->IsOnScreen() && std::isfinite(each->DistanceAlong(intoScreen))) consider(*each);
    return topmost;
}

} // namespace Corvane::Physics
