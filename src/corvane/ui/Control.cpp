#include "corvane/ui/Control.h"

#include "corvane/ui/CanvasGroup.h"

namespace Corvane {

bool Control::IsOpen() const {
    if (!interactable || !IsActiveAndEnabled()) return false;
    auto* group = Owner().GetInParents<CanvasGroup>();
    return !group || group->IsInteractable();
}

} // namespace Corvane
