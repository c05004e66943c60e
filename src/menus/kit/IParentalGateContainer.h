#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::StandardMenus {

/// Where an app wants all its gates to be.
class IParentalGateContainer {
public:
    virtual ~IParentalGateContainer() = default;
    /// The camera that shows them.
    virtual Corvane::Ref<Corvane::Camera> CameraInstance() const = 0;
    /// The object that they hang below.
    virtual Corvane::Ref<Corvane::SceneObject> Container() const = 0;
};

} // namespace Orvel::ToolKit::StandardMenus
