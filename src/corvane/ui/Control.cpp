/*
 * Combines a control's own flag, its active state and its canvas groups.
 */
#include "corvane/ui/Control.h"

#include "corvane/ui/CanvasGroup.h"

namespace Corvane {

bool Control::IsOpen() const { return interactable && IsActiveAndEnabled() && CanvasGroup::IsOpen(Owner()); }

} // namespace Corvane
