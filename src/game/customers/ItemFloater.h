#pragma once
#include "corvane/math/Vector.h"
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

/// Lets its object drift a little around the place where it was when it woke.
class ItemFloater : public Corvane::Component {
    FIELDS(ItemFloater, amplitude, moveSpeedMultiplier)
public:
    float amplitude = 0.2f; // in the units of its parent
    float moveSpeedMultiplier = 0.3f;

protected:
    void Wake() override;
    void Update() override;

private:
    Corvane::Vector3 defaultPosition, nextPoint;
    float time = 0;
};

} // namespace Orvel::Yumbalo
