#pragma once
#include "corvane/physics/Collider2D.h"

#include <vector>

namespace Corvane {

class Camera;

/// Finds colliders where they are at this moment. Topmost first: an object is as high as it is drawn, which its own
/// renderer tells, else the first one below it, else the nearest one above it; of equals, the one later in the tree.
/// `layers` has one bit for each layer that counts.
namespace Physics2D {

/// All that contain a point of the world.
std::vector<Collider2D*> At(Vector2 world, std::uint32_t layers = ~0u);
/// All that a camera has under a point of the screen.
std::vector<Collider2D*> At(const Camera& camera, Vector2 screen, std::uint32_t layers = ~0u);
/// All that a circle touches.
std::vector<Collider2D*> InCircle(Vector2 center, float radius, std::uint32_t layers = ~0u);

} // namespace Physics2D

} // namespace Corvane
