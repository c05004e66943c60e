#pragma once
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The answer to a request for what a promo bundle holds.
struct PromoPrefabLoadEventArgs {
    std::string bundleName;
    bool completed = false;                      // false after a failure that will be tried again
    Corvane::Ref<Corvane::SceneObject> prefab{}; // a copy of the bundle's template; absent after a failure
};

} // namespace Orvel::ToolKit::CrossPromotion
