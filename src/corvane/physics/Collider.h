#pragma once
#include "corvane/scene/Component.h"

namespace Corvane {

/// What an object can be touched by, flat or in space: for code that finds or switches one, whatever its kind.
class Collider : public Component {
    FIELDS(Collider)
public:
    ~Collider() override = 0; // there is no collider without a shape
};
inline Collider::~Collider() = default;

} // namespace Corvane
