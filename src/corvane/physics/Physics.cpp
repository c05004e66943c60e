/*
 * Finds the first collider that a ray in space meets, or the topmost one at a pixel of the screen.
 * `FirstBox` and `FirstFlat` pass each candidate through `IsFound`, then `Meet`, which moves the
 * hit to the enclosure's depth if there is one, and `KeepFirst`, which holds the best so far. Hits
 * at one place are settled by `IsAbove`, with the same heights as in Physics2D.
 */
#include "corvane/physics/Physics.h"

#include "corvane/graphics/Enclosure.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/Canvas.h"

bool Corvane::RaycastHit::IsBefore(const RaycastHit& other) const {
    if (distance != other.distance) return distance < other.distance;
    // Two in one enclosure share a `distance`, say 10, so their own 9 and 9.5 decide. In different
    // enclosures neither comes first.
    return ownDistance < other.ownDistance &&
           Enclosure::Around(collider->GetTransform()) == Enclosure::Around(other.collider->GetTransform());
}

namespace Corvane::Physics {

bool IsFound(const Collider& collider, std::uint32_t layers, const Camera* through) {
    if (!collider.IsInWorld(layers)) return false;
    const Canvas* canvas = through ? collider.GetCanvas() : nullptr;
    // Null when no single camera is named, and then the collider is found through any.
    const Camera* only = canvas ? canvas->ShownBy() : nullptr;
    return !only || only == through;
}

static float DistanceTo(float z, Ray ray) { return (z - ray.origin.z) / ray.direction.z; }

/// A hit of a collider that lies at this distance; none if that isn't finite, or its enclosure keeps the ray off.
static RaycastHit Meet(Collider& collider, Ray ray, float ownDistance) {
    if (!std::isfinite(ownDistance)) return {};
    const Enclosure* enclosure = Enclosure::Around(collider.GetTransform());
    // A ray that runs along the enclosure's plane never crosses it at one point, so the collider's
    // own distance stands.
    if (!enclosure || ray.direction.z == 0) return {&collider, ownDistance, ownDistance};
    const float distance = DistanceTo(enclosure->GetTransform().Position().z, ray);
    // Reach is tested where the ray crosses the enclosure's plane, not where it meets the
    // collider.
    const bool isMet = std::isfinite(distance) && distance >= 0 &&
                       Physics2D::IsWithinReach(collider, ray.origin + ray.direction * distance);
    return isMet ? RaycastHit{&collider, distance, ownDistance} : RaycastHit();
}

/// What decides how high a collider lies among those of other enclosures: its own one, or itself if it has none.
static const Component& StandInOf(const Collider& collider) {
    const Enclosure* enclosure = Enclosure::Around(collider.GetTransform());
    return enclosure ? static_cast<const Component&>(*enclosure) : collider;
}

static bool IsAbove(const Collider& a, const Collider& b) {
    auto rank = [](const Component& of) { return std::pair(Physics2D::HeightOf(of), of.GetTransform().TreeOrder()); };
    const Component &forA = StandInOf(a), &forB = StandInOf(b);
    // In the same enclosure their own ranks count, otherwise those of the enclosures. Pairs
    // compare the height first, then the place in the tree, where the later one is higher.
    return &forA == &forB ? rank(a) > rank(b) : rank(forA) > rank(forB);
}

static void KeepFirst(RaycastHit& first, const RaycastHit& hit) {
    // An empty hit has distance 0 and would otherwise come before real ones.
    if (!hit.collider) return;
    // If neither is before the other, the higher one wins, since the lists of colliders have no
    // order to rely on.
    if (!first.collider || hit.IsBefore(first) || (!first.IsBefore(hit) && IsAbove(*hit.collider, *first.collider)))
        first = hit;
}

RaycastHit FirstBox(Ray ray, std::uint32_t layers, const Camera* through) {
    RaycastHit first;
    for (BoxCollider* each : BoxCollider::All())
        if (IsFound(*each, layers, through)) KeepFirst(first, Meet(*each, ray, each->DistanceAlong(ray)));
    return first;
}

RaycastHit FirstFlat(Ray ray, std::uint32_t layers, const Camera* through) {
    RaycastHit first;
    // Would divide by 0 in `DistanceTo`.
    if (ray.direction.z == 0) return first;
    for (Collider2D* each : Collider2D::All()) {
        if (!IsFound(*each, layers, through)) continue;
        const float distance = DistanceTo(each->GetTransform().Position().z, ray);
        // Behind the origin, or the point at that depth lies outside the shape. With the object 6
        // farther in z and a direction with z 0.6, that point is 10 along the ray.
        if (distance < 0 || each->DistanceTo(ray.origin + ray.direction * distance) != 0) continue;
        KeepFirst(first, Meet(*each, ray, distance));
    }
    return first;
}

Collider* TopmostOnScreen(Vector2 pixel) {
    Collider* topmost = nullptr;
    auto consider = [&](Collider& each) {
        // The canvas can't be null here: both loops ask `IsOnScreen` first, which needs one.
        if (!each.GetCanvas()->IsShown() || !Physics2D::IsWithinReach(each, pixel)) return;
        if (!topmost || IsAbove(each, *topmost)) topmost = &each;
    };
    for (Collider2D* each : Collider2D::All())
        if (each->IsOnScreen() && each->DistanceTo(pixel) == 0) consider(*each);
    // Begins far in front, because a box isn't met from inside. How far it goes is ignored: height
    // decides, not depth.
    const Ray intoScreen{{pixel.x, pixel.y, -100'000}, {0, 0, 1}};
    for (BoxCollider* each : BoxCollider::All())
        if (each->IsOnScreen() && std::isfinite(each->DistanceAlong(intoScreen))) consider(*each);
    return topmost;
}

} // namespace Corvane::Physics
