#include "corvane/animation/LineRenderer.h"

namespace Corvane {

Bounds LineRenderer::WorldBounds() const {
    if (positions.empty()) return {GetTransform().Position(), {}};
    Bounds bounds = Bounds::Around(positions);
    float halfWidth = std::max(stroke.startWidth, stroke.endWidth) * stroke.widthMultiplier / 2;
    bounds.extents += Vector3::One * halfWidth;
    return useWorldSpace ? bounds : BoundsOf(bounds, GetTransform().ToWorld());
}

} // namespace Corvane
