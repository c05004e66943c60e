/*
 * Registers each swipe view together with the control it refers to: one pair for a line in the
 * world, one for a circle on a canvas.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "menus/MenusTypes.h"
#include "menus/parental_gate/swipe/ParentalGateSwipeUIView.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit {

void RegisterSwipeTypes() {
    using namespace StandardMenus;
    Corvane::Register<ParentalGateSwipeUIView, ParentalGateShapeSwipe>();
    Corvane::Register<ParentalGateSwipeUIViewCanvasUI, ParentalGateShapeSwipeCanvasUI>();
}

} // namespace Orvel::ToolKit
