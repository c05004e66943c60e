#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/physics/Collider.h"

namespace Corvane {

/// How far a ray has gone until it met a collider; without a collider it has met none.
struct RaycastHit {
    Ref<Collider> collider;
    float distance = 0;
};

/// What a ray through space meets first, such as a camera's. Its direction has the length 1, and `layers` has one bit
/// for each layer that counts. A ray `through` a camera passes what is on the canvases of other cameras. Nothing is
/// allocated.
namespace Physics {

/// Whether such a ray can meet this collider at all.
bool IsFound(const Collider& collider, std::uint32_t layers, const Camera* through);

RaycastHit FirstBox(Ray ray, std::uint32_t layers = ~0u, const Camera* through = nullptr);
/// Each 2D collider lies at the z of its object. Of those at one distance it is the topmost, as in Physics2D.
RaycastHit FirstFlat(Ray ray, std::uint32_t layers = ~0u, const Camera* through = nullptr);

/// No ray meets what lies on an overlay canvas. This is the topmost of those at a pixel, or null.
Collider* TopmostOnScreen(Vector2 pixel);

} // namespace Physics

} // namespace Corvane
