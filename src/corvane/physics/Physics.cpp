#include "corvane/physics/Physics.h"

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

RaycastHit FirstBox(Ray ray, std::uint32_t layers, const Camera* through) {
    RaycastHit hit;
    for (BoxCollider* each : BoxCollider::All()) {
        if (!IsFound(*each, layers, through)) continue;
        const float distance = each->DistanceAlong(ray);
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
        const float distance = (each->GetTransform().Position().z - ray.origin.z) / ray.direction.z;
        if (distance < 0 || each->DistanceTo(ray.origin + ray.direction * distance) != 0) continue;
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
