#pragma once
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Which game an event is about, and the object that shows it, if that matters.
struct PromoItemEventArgs {
    std::string Tag;
    Corvane::Ref<Corvane::SceneObject> GameObject{};
};

} // namespace Orvel::ToolKit::CrossPromotion
