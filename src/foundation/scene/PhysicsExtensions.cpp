/*
 * Casts a ray at one collider by giving its object a layer of its own for a single query.
 */
#include "foundation/scene/PhysicsExtensions.h"

#include "corvane/core/Log.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/system/Format.h"

using namespace Corvane;

namespace Orvel::ToolKit {

bool Raycast(Collider2D& collider, Ray2D ray, RaycastHit2D& hitInfo, float maxDistance) {
    constexpr int tempLayer = 31;
    const int ownLayer = std::exchange(collider.Owner().layer, tempLayer);
    // The mask has only bit 31 set, so colliders on other layers don't stop the ray.
    hitInfo = Physics2D::Raycast(ray, maxDistance, 1u << tempLayer);
    collider.Owner().layer = ownLayer;

    if (hitInfo.collider && hitInfo.collider != &collider)
        Log(LogLevel::Error,
            Format("Collider2D.Raycast() need a unique temp layer to work! Make sure Layer #{0} is unused!",
                   tempLayer));
    return hitInfo.collider == &collider;
}

} // namespace Orvel::ToolKit
