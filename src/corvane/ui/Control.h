#pragma once
#include "corvane/scene/Component.h"

namespace Corvane {

/// What the player works with a finger: a button, a slider.
class Control : public Component {
    FIELDS(Control, interactable)
public:
    bool interactable = true; // for the player; code may always work it

protected:
    /// Whether the player may use it now: it takes part, and neither it nor a canvas group above it is closed.
    bool IsOpen() const;
};

} // namespace Corvane
