#pragma once
#include "cross_promo/loading/PromoPrefabLoadEventArgs.h"

#include <deque>
#include <functional>

namespace Orvel::ToolKit::CrossPromotion {

using PrefabHandler = std::function<void(const PromoPrefabLoadEventArgs&)>;

/// Who waits for one bundle. Each handler is called once at most, and may add others.
class PrefabRequestCallbacks {
public:
    explicit PrefabRequestCallbacks(std::string bundleName) : bundleName(std::move(bundleName)) {}

    /// Either may be empty.
    void AddCallbacks(PrefabHandler successCallback, PrefabHandler failureCallback);
    bool HasSuccessCallbacks() const { return !success.empty(); }
    /// Hands the object to who has waited longest; false when nobody waits.
    bool PerformNextSuccessCallback(Corvane::SceneObject& prefabObj);
    /// Tells all who haven't heard of a failure yet, also those who were served meanwhile.
    void PerformFailureCallbacks(bool willBeReloaded);

private:
    std::string bundleName;
    std::deque<PrefabHandler> success;
    std::vector<PrefabHandler> failure;
};

} // namespace Orvel::ToolKit::CrossPromotion
