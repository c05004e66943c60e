/*
 * Turns a time into weights for four points. Each spline type but the linear one only chooses how
 * much the steps before and after a point shape its tangent; HermiteWeights does the rest.
 */
#include "graphics/curves/SplineInterpolator.h"

namespace Orvel::ToolKit::Utilities::Spline {
using Corvane::Vector4;

namespace {

/// The tangent at each point is `before` times the step to it plus `after` times the step from it.
Vector4 HermiteWeights(float t, float before, float after) {
    const float square = t * t, cube = square * t;
    const float start = 2 * cube - 3 * square + 1, startTangent = cube - 2 * square + t;
    const float end = -2 * cube + 3 * square, endTangent = cube - square;
    // Gathers the tangents' shares by point. Catmull at time 0.5 gives -0.0625, 0.5625, 0.5625 and
    // -0.0625, which add up to 1.
    return {-startTangent * before, start + startTangent * (before - after) - endTangent * before,
            end + startTangent * after + endTangent * (before - after), endTangent * after};
}

} // namespace

Vector4 SplineInterpolator::Weights(float time) const {
    switch (SplineType) {
    case SplineType::Cubic: return HermiteWeights(time, 1, 1);
    case SplineType::Catmull: return HermiteWeights(time, 0.5f, 0.5f);
    case SplineType::Hermite:
        return HermiteWeights(time, (1 + Bias) * (1 - Tension) / 2, (1 - Bias) * (1 - Tension) / 2);
    default: return {0, 1 - time, time, 0};
    }
}

Vector4 SplineInterpolator::Weights(float time, float tension, float bias) {
    Tension = tension;
    Bias = bias;
    return Weights(time);
}

} // namespace Orvel::ToolKit::Utilities::Spline
