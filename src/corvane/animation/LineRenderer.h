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

    // At a part of its length, from 0 to 1. The curve and the gradient, if they have keys, are factors.
    float WidthAt(float along) const;
    Color ColorAt(float along) const;
};

/// A flat line of plain colours through several points, seen along z. Its corners and ends are the rounder, the more
/// vertices the stroke gives them.
class LineRenderer final : public Renderer {
    FIELDS(LineRenderer, positions, loop, useWorldSpace, stroke)
public:
    std::vector<Vector3> positions;
    bool loop = false, useWorldSpace = true;
    Stroke stroke;

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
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
