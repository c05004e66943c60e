#pragma once
#include "corvane/physics/Collider2D.h"

#include <vector>

namespace Corvane {

class Camera;

/// Finds colliders where they are at this moment, the topmost first. An object is as high as what it draws; if it draws
/// nothing itself, as the nearest that does so below it in the tree, else above it. Of equals, the later in the tree is
/// the higher. `layers` has one bit for each layer that counts.
namespace Physics2D {

/// All that contain a point of the world.
std::vector<Collider2D*> At(Vector2 world, std::uint32_t layers = ~0u);
/// All that a camera has under a point of the screen.
std::vector<Collider2D*> At(const Camera& camera, Vector2 screen, std::uint32_t layers = ~0u);
/// All that a circle touches.
std::vector<Collider2D*> InCircle(Vector2 center, float radius, std::uint32_t layers = ~0u);

/// Where in DrawOrder::LowestFirst() an object with a collider lies; -1 when nothing shows it.
int HeightOf(const Collider2D& collider);

} // namespace Physics2D

} // namespace Corvane
