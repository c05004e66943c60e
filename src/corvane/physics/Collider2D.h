#pragma once
#include "corvane/math/Vector.h"
#include "corvane/physics/Collider.h"
#include "corvane/scene/Roster.h"

namespace Corvane {

struct Ray2D {
    Vector2 origin, direction;
};

/// The area in which an object can be touched, seen along z. It is where its object is now: moving it and switching it
/// on or off count at once.
class Collider2D : public Collider {
    FIELDS(Collider2D, offset)
public:
    Vector2 offset; // of its middle, in the object's own space

    /// In world units; 0 inside. What a scale of 0 has flattened is infinitely far.
    virtual float DistanceTo(Vector2 world) const = 0;
    /// How far a ray with a direction of length 1 goes until it meets it: 0 from inside, infinitely far if it misses.
    float DistanceAlong(Ray2D ray) const;

    /// Those that take part now, in no particular order.
    static const std::vector<Collider2D*>& All();

protected:
    void OnEnable() override;
    void OnDisable() override;
    /// DistanceAlong for a ray that begins outside.
    virtual float DistanceToEdge(Ray2D ray) const = 0;

private:
    friend Roster<Collider2D>;
    std::size_t placeInRoster = 0;
};

class BoxCollider2D final : public Collider2D {
    FIELDS(BoxCollider2D, size, edgeRadius)
public:
    Vector2 size{1, 1};
    float edgeRadius = 0; // makes it larger all around, with round corners; in world units

    float DistanceTo(Vector2 world) const override;

private:
    float DistanceToEdge(Ray2D ray) const override;
};

/// Stays round: the larger scale of its object counts.
class CircleCollider2D final : public Collider2D {
    FIELDS(CircleCollider2D, radius)
public:
    float radius = 0.5f;

    float DistanceTo(Vector2 world) const override;

private:
    float DistanceToEdge(Ray2D ray) const override;
    float WorldRadius() const;
};

} // namespace Corvane
