#pragma once
#include "corvane/math/Vector.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// A box in space, in the object's own units.
class BoxCollider final : public Component {
    FIELDS(BoxCollider, center, size)
public:
    Vector3 center, size = Vector3::One;
};

} // namespace Corvane
