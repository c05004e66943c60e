#include "corvane/input/Finger.h"

#include "corvane/input/Input.h"

#include <algorithm>

namespace Corvane {

std::optional<Finger> Finger::First() {
    for (const Touch& touch : Input::Touches())
        if (!touch.IsOver()) return Finger(touch.id, touch.position);
    if (Input::Mouse(0).isHeld) return Finger(std::nullopt, Input::MousePosition());
    return std::nullopt;
}

void Finger::Follow() {
    if (!isDown) return; // its id may be another one's by now
    const std::vector<Touch>& touches = Input::Touches();
    if (!touchId) {
        isDown = Input::Mouse(0).isHeld;
        if (touches.empty()) position = Input::MousePosition(); // else that is where they are
        return;
    }
    auto touch = std::ranges::find(touches, *touchId, &Touch::id);
    isDown = touch != touches.end() && !touch->IsOver();
    // A touch that ended in this frame still gives its last position; a missing one leaves the
    // old.
    if (touch != touches.end()) position = touch->position;
}

} // namespace Corvane
