#pragma once
#include "corvane/input/PointerEvents.h"
#include "game/views/BounceEffect.h"

namespace Orvel::Yumbalo {

/// The same bounce for a button that acts at once: it comes with the touch.
class TouchBounce final : public BounceEffect, public Corvane::IPointerDown {
    FIELDS(TouchBounce)
public:
    void OnPointerDown(const Corvane::PointerEvent&) override { Bounce(); }
};

} // namespace Orvel::Yumbalo
