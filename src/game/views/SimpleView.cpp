/*
 * Switches the view on, waits until its time is up or it is gone, and then destroys its object.
 * Hiding it destroys the object at once, which also ends the wait.
 */
#include "game/views/SimpleView.h"

#include "corvane/core/Waits.h"
#include "corvane/scene/World.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

constexpr double ShownSeconds = 15;

Task<ViewResult> SimpleView::Show() {
    Owner().SetActive(true);
    co_await WaitUntil([this, end = Time().game + ShownSeconds] { return !IsAlive() || Time().game >= end; });
    // A call of Hide during the wait has already destroyed the object, which must not happen
    // twice.
    if (IsAlive()) CleanUpBeforeShow();
    co_return ViewResult();
}

Task<> SimpleView::Hide(ViewAction) {
    CleanUpBeforeShow();
    return {};
}

void SimpleView::CleanUpBeforeShow() { world->Destroy(&Owner()); }

} // namespace Orvel::Yumbalo
