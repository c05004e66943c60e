#pragma once
#include "corvane/graphics/Renderer.h"

namespace Corvane {

/// Holds a line through several points. It has its place in the world, but isn't drawn.
class LineRenderer final : public Renderer {
    FIELDS(LineRenderer, positions, loop, useWorldSpace, startWidth, endWidth, startColor, endColor, cornerVertices,
           capVertices)
public:
    static constexpr FieldRange fieldRanges[] = {{"cornerVertices", 0, 100}, {"capVertices", 0, 100}};

    std::vector<Vector3> positions;
    bool loop = false, useWorldSpace = true;
    float startWidth = 1, endWidth = 1;
    Color startColor, endColor;
    int cornerVertices = 0, capVertices = 0;

    Bounds WorldBounds() const override;
    void Draw(DrawList&) const override {}
};

} // namespace Corvane
