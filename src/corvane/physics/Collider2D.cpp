#include "corvane/physics/Collider2D.h"

#include "corvane/scene/Transform.h"

#include <algorithm>
#include <limits>

namespace Corvane {

constexpr float Unreachable = std::numeric_limits<float>::infinity();

static float Area(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

static float DistanceToLine(Vector2 point, Vector2 from, Vector2 to) {
    Vector2 line = to - from;
    float square = Dot(line, line);
    float along = square > 0 ? std::clamp(Dot(point - from, line) / square, 0.f, 1.f) : 0;
    return Distance(point, from + line * along);
}

static Roster<Collider2D> roster;
const std::vector<Collider2D*>& Collider2D::All() { return roster.All(); }
void Collider2D::OnEnable() { roster.Add(*this); }
void Collider2D::OnDisable() { roster.Remove(*this); }

float BoxCollider2D::DistanceTo(Vector2 world) const {
    const Matrix& place = GetTransform().ToWorld();
    if (place.HidesPictures()) return Unreachable;
    Vector2 right = place.x * (size.x / 2), up = place.y * (size.y / 2);
    Vector2 way = world - Vector2(place.Point(offset));
    float area = std::abs(Area(right, up));
    if (area > 0 && std::abs(Area(way, up)) <= area && std::abs(Area(right, way)) <= area) return 0;

    Vector2 corners[] = {right + up, up - right, -right - up, right - up};
    float nearest = Unreachable;
    for (std::size_t i = 0; i < 4; ++i)
        nearest = std::min(nearest, DistanceToLine(way, corners[i], corners[(i + 1) % 4]));
    return std::max(nearest - edgeRadius, 0.f);
}

float CircleCollider2D::DistanceTo(Vector2 world) const {
    const Matrix& place = GetTransform().ToWorld();
    if (place.HidesPictures()) return Unreachable;
    float scale = std::max(Length(place.x), Length(place.y));
    return std::max(Distance(world, Vector2(place.Point(offset))) - radius * scale, 0.f);
}

} // namespace Corvane
