#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/scene/Transform.h"

namespace Orvel::ToolKit {

/// How wide and high a pixel of the screen is, in the world or in a transform's own units. Our cameras have no
/// perspective, so it is the same at any distance `z`.
inline Corvane::Vector2 GetPixelSize(const Corvane::Camera& camera,
                                     Corvane::Ref<Corvane::Transform> transform = nullptr, float /*z*/ = 0) {
    Corvane::Matrix fromScreen = Inverse(camera.WorldToScreen());
    if (transform) fromScreen = Inverse(transform->ToWorld()) * fromScreen;
    return {Length(fromScreen.x), Length(fromScreen.y)};
}

} // namespace Orvel::ToolKit
