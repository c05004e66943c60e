#pragma once
#include "corvane/core/Event.h"
#include "corvane/input/PointerEvents.h"
#include "corvane/ui/Control.h"
#include "corvane/ui/WiredCall.h"

namespace Corvane {

/// Makes what its object shows clickable. How a press looks is the business of others.
class Button final : public Control, public IPointerClick {
    FIELDS(Button, calls)
public:
    Event<> onClick;
    std::vector<WiredCall> calls; // made by each click, after onClick

    /// What a click does, for code: it works even while the player can't use the button.
    void Click();

    void OnPointerClick(const PointerEvent&) override;
};

} // namespace Corvane
