#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/physics/Collider.h"

namespace Corvane {

/// A box in space, in the object's own units.
class BoxCollider final : public Collider {
    FIELDS(BoxCollider, center, size)
public:
    Vector3 center, size = Vector3::One;

    /// How far a ray with a direction of length 1 goes until it enters it; infinitely far if it misses it or begins
    /// inside. A box without depth is met, too.
    float DistanceAlong(Ray ray) const;

    /// Those that take part now, in no particular order.
    static const std::vector<BoxCollider*>& All();

protected:
    void OnEnable() override;
    void OnDisable() override;
};

} // namespace Corvane
