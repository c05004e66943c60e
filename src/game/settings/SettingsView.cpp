/*
 * Show switches the owner on and waits for the action that Hide sets, which then becomes its
 * result.
 */
#include "game/settings/SettingsView.h"

#include "corvane/scene/World.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<ViewResult> SettingsView::Show() {
    Owner().SetActive(true);
    ViewAction action = co_await end.Get();
    co_return ViewResult{action};
}

Task<> SettingsView::Hide(ViewAction action) {
    // Set before the owner is destroyed, as the source belongs to this component.
    end.TrySet(action);
    CleanUpBeforeShow();
    return {};
}

void SettingsView::CleanUpBeforeShow() { world->Destroy(&Owner()); }

} // namespace Orvel::Yumbalo
