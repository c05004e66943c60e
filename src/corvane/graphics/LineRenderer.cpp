/*
 * Works out the box in the world that a line's points and width take up.
 */
#include "corvane/graphics/LineRenderer.h"

namespace Corvane {

Bounds LineRenderer::WorldBounds() const {
    if (positions.empty()) return {GetTransform().Position(), {}};
    Bounds bounds{positions.front(), {}};
    for (Vector3 position : positions) bounds.Encapsulate(position);
    float halfWidth = std::max(startWidth, endWidth) / 2;
    // Widened before the transform, so for a line in local space the width scales with the object.
    bounds.extents += Vector3::One * halfWidth;
    return useWorldSpace ? bounds : BoundsOf(bounds, GetTransform().ToWorld());
}

} // namespace Corvane
