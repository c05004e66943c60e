#pragma once
#include "corvane/math/Vector.h"
#include "corvane/physics/Collider.h"

namespace Corvane {

/// A box in space, in the object's own units.
class BoxCollider final : public Collider {
    FIELDS(BoxCollider, center, size)
public:
    Vector3 center, size = Vector3::One;
};

} // namespace Corvane
