#pragma once
#include "corvane/physics/Collider2D.h"

#include <vector>

namespace Corvane {

class Camera;

/// Where a ray has met a collider; without a collider it has met none.
struct RaycastHit2D {
    Ref<Collider2D> collider;
    Vector2 point;
    float distance = 0;
};

/// Finds colliders where they are at this moment, the topmost first. An object is as high as what it draws; if it draws
/// nothing itself, as the nearest that does so below it in the tree, else above it. Of equals, the later in the tree is
/// the higher. `layers` has one bit for each layer that counts. What lies on an overlay canvas isn't in the world, and
/// isn't found.
namespace Physics2D {

/// All that contain a point of the world.
std::vector<Collider2D*> At(Vector2 world, std::uint32_t layers = ~0u);
/// All that a camera has under a point of the screen.
std::vector<Collider2D*> At(const Camera& camera, Vector2 screen, std::uint32_t layers = ~0u);
/// All that a circle touches.
std::vector<Collider2D*> InCircle(Vector2 center, float radius, std::uint32_t layers = ~0u);

/// The first that a ray meets, however high it is; at a distance of 0 one that it begins in. The length of the ray's
/// direction doesn't count.
RaycastHit2D Raycast(Ray2D ray, float maxDistance, std::uint32_t layers = ~0u);

/// Where in DrawOrder::LowestFirst() the object of a collider or enclosure lies; -1 when nothing shows it.
int HeightOf(const Component& component);

/// False outside the area of its enclosure, if it has one: there it can't be touched.
bool IsWithinReach(const Collider& collider, Vector2 world);

} // namespace Physics2D

} // namespace Corvane
