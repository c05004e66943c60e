/*
 * Keeps the waiting handlers of one bundle and answers them: successes one by one in order of
 * arrival, failures all at once. Both ways go through Tell, which logs what a handler throws.
 */
#include "cross_promo/loading/PrefabRequestCallbacks.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

/// One who fails leaves neither the others nor the bundle's state behind.
static void Tell(const PrefabHandler& handler, const PromoPrefabLoadEventArgs& answer) {
    try {
        handler(answer);
    } catch (...) {
        LogFactory::CreateFor<PrefabRequestCallbacks>().Error(std::current_exception(), answer.bundleName);
    }
}

void PrefabRequestCallbacks::AddCallbacks(PrefabHandler successCallback, PrefabHandler failureCallback) {
    if (successCallback) success.push_back(std::move(successCallback));
    if (failureCallback) failure.push_back(std::move(failureCallback));
}

bool PrefabRequestCallbacks::PerformNextSuccessCallback(SceneObject& prefabObj) {
    if (success.empty()) return false;
    // Taken out of the queue before the call, so a handler that asks again can't meet itself at
    // the front.
    const PrefabHandler handler = std::move(success.front());
    success.pop_front();
    Tell(handler, {bundleName, true, &prefabObj});
    return true;
}

void PrefabRequestCallbacks::PerformFailureCallbacks(bool willBeReloaded) {
    // The list is emptied first: a handler added during the loop waits for the next failure and
    // can't disturb the iteration.
    for (const PrefabHandler& handler : std::exchange(failure, {})) Tell(handler, {bundleName, !willBeReloaded});
}

} // namespace Orvel::ToolKit::CrossPromotion
