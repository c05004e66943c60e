#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Content from a bundle can only name its shaders. When this starts, it binds the shared materials of all renderers
/// here and below to the program's shaders of those names, and goes.
class ReApplyShadersBehaviour final : public Corvane::Component {
    FIELDS(ReApplyShadersBehaviour)
protected:
    void Start() override;
};

} // namespace Orvel::ToolKit::CrossPromotion
