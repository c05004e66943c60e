#pragma once
#include "corvane/math/Vector.h"

namespace Orvel::ToolKit::Utilities::Spline {

enum class SplineType { Linear, Cubic, Catmull, Hermite };

/// Tells how to blend four points in a row into a curve that leads from the second to the third.
struct SplineInterpolator {
    Spline::SplineType SplineType;
    /// Only for `Hermite`, which is `Catmull` while both are 0. Tension 1 leaves the outer points out; a bias above 0
    /// makes the curve pass a point more in the direction that it came from, one below 0 in the one that it goes to.
    float Tension = 0, Bias = 0;

    explicit SplineInterpolator(Spline::SplineType type) : SplineType(type) {}

    /// The weights of the four points, which add up to 1, at a time from 0 to 1.
    Corvane::Vector4 Weights(float time) const;
    /// The same with these settings, which stay.
    Corvane::Vector4 Weights(float time, float tension) { return Weights(time, tension, Bias); }
    Corvane::Vector4 Weights(float time, float tension, float bias);
};

} // namespace Orvel::ToolKit::Utilities::Spline
