#pragma once
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::StandardMenus {

/// Before its first frame it makes some texts as small as the smallest of them, which may have shrunk to fit its box.
class UniversalTextAdaptiveSize final : public Corvane::Component {
    FIELDS(UniversalTextAdaptiveSize, TextObjects)
public:
    std::vector<Corvane::Ref<Corvane::SceneObject>> TextObjects; // those without a text are passed over

protected:
    void Start() override;
};

} // namespace Orvel::ToolKit::StandardMenus
