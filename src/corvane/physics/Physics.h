#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/physics/Collider.h"

namespace Corvane {

/// How far a ray has gone until it met a collider; without a collider it has met none.
struct RaycastHit {
    Ref<Collider> collider;
    float distance = 0;    // what is in an enclosure is met where that stands
    float ownDistance = 0; // the collider's own, which only counts among those in the same enclosure

    /// Whether the ray meets this one before the other; for two at one place neither is.
    bool IsBefore(const RaycastHit& other) const;
};

/// What a ray through space meets first, such as a camera's. Its direction has the length 1, and `layers` has one bit
/// for each layer that counts. A ray `through` a camera passes what is on the canvases of other cameras. Nothing is
/// allocated.
namespace Physics {

/// Whether such a ray can meet this collider at all.
bool IsFound(const Collider& collider, std::uint32_t layers, const Camera* through);

/// Of those at one place it is the topmost, as in Physics2D; what is in an enclosure is as high as that.
RaycastHit FirstBox(Ray ray, std::uint32_t layers = ~0u, const Camera* through = nullptr);
/// The same for 2D colliders. Each lies at the z of its object.
RaycastHit FirstFlat(Ray ray, std::uint32_t layers = ~0u, const Camera* through = nullptr);

/// No ray meets what lies on an overlay canvas. This is the topmost of those at a pixel, or null.
Collider* TopmostOnScreen(Vector2 pixel);

} // namespace Physics

} // namespace Corvane
