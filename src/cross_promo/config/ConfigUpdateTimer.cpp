/*
 * Runs the delayed action as a coroutine, at most one per timer.
 */
#include "cross_promo/config/ConfigUpdateTimer.h"

#include "foundation/threading/CoroutineHelper.h"

namespace Orvel::ToolKit::CrossPromotion {

// The action is taken by value because the coroutine outlives the call to Schedule and must own
// it.
static Corvane::Routine CallAfter(float seconds, std::function<void()> action) {
    co_yield Corvane::RealSeconds(seconds);
    action();
}

void ConfigUpdateTimer::Schedule(std::function<void()> action, float timeout) {
    Stop();
    waiting = CoroutineHelper::StartCoroutine(CallAfter(timeout, std::move(action)));
}

} // namespace Orvel::ToolKit::CrossPromotion
