#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/graphics/Renderer.h"

namespace Corvane {

/// How a line or a trail looks from its beginning to its end.
struct Stroke {
    FIELDS(Stroke, startWidth, endWidth, widthMultiplier, widthCurve, startColor, endColor, colorGradient,
           cornerVertices, capVertices, alignment, textureMode, generateLightingData, shadowBias)
    static constexpr FieldRange fieldRanges[] = {{"cornerVertices", 0, 100}, {"capVertices", 0, 100}};

    float startWidth = 1, endWidth = 1, widthMultiplier = 1;
    AnimationCurve widthCurve;
    Color startColor, endColor;
    Gradient colorGradient;
    int cornerVertices = 0, capVertices = 0;
    int alignment = 0, textureMode = 0;
    bool generateLightingData = false;
    float shadowBias = 0;
};

/// Holds a line through several points. It has its place in the world, but isn't drawn.
class LineRenderer final : public Renderer {
    FIELDS(LineRenderer, positions, loop, useWorldSpace, stroke)
public:
    std::vector<Vector3> positions;
    bool loop = false, useWorldSpace = true;
    Stroke stroke;

    Bounds WorldBounds() const override;
    void Draw(DrawList&) const override {}
};

/// Holds the settings of a line that its object would leave behind. It is where its object is, and isn't drawn.
class TrailRenderer final : public Renderer {
    FIELDS(TrailRenderer, time, minVertexDistance, emitting, autoDestruct, stroke)
public:
    float time = 5, minVertexDistance = 0.1f;
    bool emitting = true, autoDestruct = false;
    Stroke stroke;

    Bounds WorldBounds() const override { return {GetTransform().Position(), {}}; }
    void Draw(DrawList&) const override {}
};

} // namespace Corvane
