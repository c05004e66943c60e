/*
 * Measures how far points and rays are from boxes and circles in the plane, in world units.
 * `DistanceAlong` first asks `DistanceTo` about the ray's origin, and only for one outside a shape
 * that isn't flattened does it go on to the shape's `DistanceToEdge`. Matrices are read afresh in
 * each call, and enabled colliders are kept in one shared roster.
 */
#include "corvane/physics/Collider2D.h"

#include "corvane/scene/Transform.h"

#include <algorithm>
#include <limits>

namespace Corvane {

constexpr float Unreachable = std::numeric_limits<float>::infinity();

// Of the parallelogram between both, positive if `b` lies counterclockwise of `a`; 0 if they are
// parallel.
static float Area(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

static float DistanceToLine(Vector2 point, Vector2 from, Vector2 to) {
    Vector2 line = to - from;
    float square = Dot(line, line);
    // Held between the ends, so beyond them the nearer end counts. A line without length is
    // treated as its start.
    float along = square > 0 ? std::clamp(Dot(point - from, line) / square, 0.f, 1.f) : 0;
    return Distance(point, from + line * along);
}

static float RayToLine(Ray2D ray, Vector2 from, Vector2 to) {
    float slant = Area(ray.direction, to - from);
    if (slant == 0) return Unreachable;
    // Both come from solving origin + direction * distance = from + line * along. A ray from {0,
    // 0} along {1, 0} meets the line from {2, -1} to {2, 1} at distance 2, with `along` 0.5.
    float distance = Area(from - ray.origin, to - from) / slant, along = Area(from - ray.origin, ray.direction) / slant;
    return distance >= 0 && along >= 0 && along <= 1 ? distance : Unreachable;
}

static float RayToCircle(Ray2D ray, Vector2 center, float radius) {
    // Needs a direction of length 1. With the center 10 ahead and 3 aside, a radius of 5 is met at
    // 10 - 4 = 6.
    float ahead = Dot(center - ray.origin, ray.direction), aside = Area(center - ray.origin, ray.direction);
    if (ahead <= 0 || std::abs(aside) > radius) return Unreachable;
    return std::max(ahead - std::sqrt(radius * radius - aside * aside), 0.f);
}

static Roster<Collider2D> roster;
const std::vector<Collider2D*>& Collider2D::All() { return roster.All(); }
void Collider2D::OnEnable() { roster.Add(*this); }
void Collider2D::OnDisable() { roster.Remove(*this); }

float Collider2D::DistanceAlong(Ray2D ray) const {
    float distance = DistanceTo(ray.origin);
    return distance == 0 || distance == Unreachable ? distance : DistanceToEdge(ray);
}

float BoxCollider2D::DistanceTo(Vector2 world) const {
    const Matrix& place = GetTransform().ToWorld();
    if (place.HidesPictures()) return Unreachable;
    Vector2 right = place.x * (size.x / 2), up = place.y * (size.y / 2);
    Vector2 way = world - Vector2(place.Point(offset));
    float area = std::abs(Area(right, up));
    // Solves for `way` as a mix of `right` and `up`, each share from -1 to 1, so it also holds for
    // turned and skewed boxes. Without an area the test would say nothing, and the edges below
    // decide.
    if (area > 0 && std::abs(Area(way, up)) <= area && std::abs(Area(right, way)) <= area) return 0;

    // In order around the box, so that each and the next one share an edge.
    Vector2 corners[] = {right + up, up - right, -right - up, right - up};
    float nearest = Unreachable;
    for (std::size_t i = 0; i < 4; ++i)
        nearest = std::min(nearest, DistanceToLine(way, corners[i], corners[(i + 1) % 4]));
    return std::max(nearest - edgeRadius, 0.f);
}

float BoxCollider2D::DistanceToEdge(Ray2D ray) const {
    const Matrix& place = GetTransform().ToWorld();
    Vector2 right = place.x * (size.x / 2), up = place.y * (size.y / 2);
    ray.origin -= place.Point(offset);

    Vector2 corners[] = {right + up, up - right, -right - up, right - up};
    float nearest = Unreachable;
    for (std::size_t i = 0; i < 4; ++i) {
        Vector2 from = corners[i], to = corners[(i + 1) % 4];
        // The round outline consists of the edges moved out by the radius and a circle at each
        // corner. Trying both sides spares asking about mirroring: the inner line lies within the
        // shape, so a ray from outside meets the outline no later.
        Vector2 aside = Normalized({to.y - from.y, from.x - to.x}) * edgeRadius; // outwards, unless it is mirrored
        nearest = std::min({nearest, RayToLine(ray, from + aside, to + aside), RayToLine(ray, from - aside, to - aside),
                            RayToCircle(ray, from, edgeRadius)});
    }
    return nearest;
}

float CircleCollider2D::WorldRadius() const {
    const Matrix& place = GetTransform().ToWorld();
    // A radius of 0.5 under a scale of {2, 3} becomes 1.5.
    return radius * std::max(Length(place.x), Length(place.y));
}

float CircleCollider2D::DistanceToEdge(Ray2D ray) const {
    return RayToCircle(ray, GetTransform().TransformPoint(offset), WorldRadius());
}

float CircleCollider2D::DistanceTo(Vector2 world) const {
    const Matrix& place = GetTransform().ToWorld();
    if (place.HidesPictures()) return Unreachable;
    return std::max(Distance(world, Vector2(place.Point(offset))) - WorldRadius(), 0.f);
}

} // namespace Corvane
