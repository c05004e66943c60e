#pragma once
#include "media/input/InputMT.h"

namespace Orvel::ToolKit::LegacyInput::Internal::RaycastUtility {

/// The object whose collider lies under a pixel, or null. Overlay canvases come first. Then the cameras are asked
/// from the front, each for its own layers; one that clears its picture hides those behind it.
Corvane::SceneObject* Raycast(Corvane::Vector2 screenPosition, const InputMT::Settings& settings);

} // namespace Orvel::ToolKit::LegacyInput::Internal::RaycastUtility
