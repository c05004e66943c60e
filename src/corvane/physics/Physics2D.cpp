/*
 * Answers which 2D colliders lie at a point, in a circle or along a ray. Where several are found
 * at a point or in a circle, they are sorted by `HeightOf`, which ranks an object by the place in
 * the draw order of what is drawn nearest to it in the tree. Enclosures limit the point and circle
 * searches through `IsWithinReach`, while `Raycast` goes by distance alone.
 */
#include "corvane/physics/Physics2D.h"

#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/scene/SceneObject.h"

#include <algorithm>
#include <functional>
#include <limits>

namespace Corvane::Physics2D {

constexpr int Unrelated = std::numeric_limits<int>::max();
constexpr int AnythingBelow = 1 << 20; // is nearer than what lies above

// Levels between them in the tree: 0 for the object itself, 1 for its child, `AnythingBelow` + 1
// for its parent. Siblings are unrelated.
static int Distance(const Transform& object, const Transform& other) {
    auto levels = [](const Transform* from, const Transform* up) {
        int count = 0;
        for (; from && from != up; from = from->Parent()) ++count;
        return from ? count : Unrelated;
    };
    int below = levels(&other, &object);
    if (below != Unrelated) return below;
    int above = levels(&object, &other);
    return above == Unrelated ? Unrelated : AnythingBelow + above;
}

int HeightOf(const Component& component) {
    auto order = DrawOrder::LowestFirst();
    // One less than `Unrelated`, so that unrelated ones are skipped; with no relative drawn the
    // height stays -1.
    int height = -1, nearest = Unrelated - 1;
    for (std::size_t i = 0; i < order.size(); ++i) {
        int distance = Distance(component.GetTransform(), order[i].component->GetTransform());
        // Equally near ones pass, so the last drawn wins: of two children at 3 and 7 the height is
        // 7.
        if (distance > nearest) continue;
        nearest = distance;
        height = int(i);
    }
    return height;
}

bool IsWithinReach(const Collider& collider, Vector2 world) {
    const Enclosure* enclosure = Enclosure::Around(collider.GetTransform());
    const std::optional<Rect> area = enclosure ? enclosure->AreaInWorld() : std::nullopt;
    // Without an enclosure, or with one that has no area, nothing is out of reach.
    return !area || area->Contains(world);
}

std::vector<Collider2D*> InCircle(Vector2 center, float radius, std::uint32_t layers) {
    struct Found {
        int height;
        std::uint32_t place;
        Collider2D* collider;
    };
    std::vector<Found> found;
    for (Collider2D* each : Collider2D::All())
        if (each->IsInWorld(layers) && each->DistanceTo(center) <= radius && IsWithinReach(*each, center))
            found.push_back({HeightOf(*each), each->GetTransform().TreeOrder(), each});
    // Highest first, and at one height the later in the tree first. Heights were worked out
    // beforehand, as each one walks through the whole draw order.
    std::ranges::sort(found, std::greater(), [](const Found& each) { return std::pair(each.height, each.place); });
    std::vector<Collider2D*> colliders;
    for (const Found& each : found) colliders.push_back(each.collider);
    return colliders;
}

// Inside a collider the distance is 0, so a radius of 0 finds just those that hold the point.
std::vector<Collider2D*> At(Vector2 world, std::uint32_t layers) { return InCircle(world, 0, layers); }
std::vector<Collider2D*> At(const Camera& camera, Vector2 screen, std::uint32_t layers) {
    return At(camera.ScreenToWorldPoint(screen), layers);
}

RaycastHit2D Raycast(Ray2D ray, float maxDistance, std::uint32_t layers) {
    // `DistanceAlong` needs length 1, and this keeps `maxDistance` in world units: {3, 4} becomes
    // {0.6, 0.8}. A zero direction stays, and then only colliders around the origin are hit, at 0.
    if (float length = Length(ray.direction); length > 0) ray.direction = ray.direction / length;
    RaycastHit2D hit;
    for (Collider2D* each : Collider2D::All()) {
        if (!each->IsInWorld(layers)) continue;
        float distance = each->DistanceAlong(ray);
        // A miss is infinite and must be ruled out by itself, since `maxDistance` may be infinite,
        // too. At equal distances the one found earlier stays.
        if (std::isfinite(distance) && distance <= maxDistance && (!hit.collider || distance < hit.distance))
            hit = {each, ray.origin + ray.direction * distance, distance};
    }
    return hit;
}

} // namespace Corvane::Physics2D
