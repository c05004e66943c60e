/*
 * Splits a touch in two: DoTouch changes the flag and asks the gate, DoAction then switches the
 * view.
 */
#include "menus/widgets/ActiveUIView.h"

#include "corvane/system/Messenger.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ActiveUIView::DoTouch() {
    if (!UIView || ViewButton::DoBreakTouch()) return;
    if (makeActive) {
        Announce();
    } else {
        TakeOff(modeUIView);
        Messenger::Send(App::AMEvents::closeUIView, modeUIView);
    }
    Request(ParentalGateSource::Purchase);
}

void ActiveUIView::DoAction() {
    // Checked again, because the view may have gone since the touch.
    if (UIView) UIView->SetActive(makeActive);
    Conclude(makeActive ? UIView.Get() : nullptr);
}

} // namespace Orvel::ToolKit::StandardMenus
