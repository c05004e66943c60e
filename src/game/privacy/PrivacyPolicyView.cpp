/*
 * Shows the privacy page until it is acknowledged. Show waits on the completion source, which Hide
 * fills before it destroys the view's object.
 */
#include "game/privacy/PrivacyPolicyView.h"

#include "corvane/scene/World.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

void PrivacyPolicyView::Acknowledge() {
    // Saved before Hide, because whoever awaits Show goes on inside that call and may already ask
    // Showed.
    prefsService->Save(DataKey, true);
    Hide(ViewAction::Empty).Forget();
}

Task<ViewResult> PrivacyPolicyView::Show() {
    if (Showed()) co_return ViewResult::Empty;
    Owner().SetActive(true);
    const ViewAction action = co_await completionSource.Get();
    co_return ViewResult{action};
}

Task<> PrivacyPolicyView::Hide(ViewAction action) {
    completionSource.TrySet(std::move(action));
    CleanUpBeforeShow();
    return {};
}

void PrivacyPolicyView::CleanUpBeforeShow() { world->Destroy(&Owner()); }

} // namespace Orvel::Yumbalo
