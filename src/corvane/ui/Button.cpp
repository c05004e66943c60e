/*
 * Calls the listeners of a click first and then the wired calls, each guarded by itself; a pointer
 * gets that far only while the control is open.
 */
#include "corvane/ui/Button.h"

namespace Corvane {

void Button::Click() {
    onClick();
    for (const WiredCall& call : calls) Guarded(*this, "click", call);
}

void Button::OnPointerClick(const PointerEvent&) {
    if (IsOpen()) Click();
}

} // namespace Corvane
