#pragma once
#include "corvane/core/Fields.h"
#include "corvane/math/Color.h"

#include <optional>
#include <vector>

namespace Corvane {

struct CurveKey {
    FIELDS(CurveKey, time, value, inTangent, outTangent)
    float time = 0, value = 0;
    /// How steeply the curve comes and leaves. Without them it runs smoothly through the key, and rests at its first
    /// and last key and at its peaks, so that it never goes beyond its keys.
    std::optional<float> inTangent = {}, outTangent = {};
};

/// A value over time, through keys in the order of their times. Two keys at one time make a jump.
struct AnimationCurve {
    FIELDS(AnimationCurve, keys)
    std::vector<CurveKey> keys;

    /// Before the first and after the last key it holds their values; without keys it is `otherwise`.
    float Evaluate(float time, float otherwise = 0) const;

    /// Lets a curve that ends as it began run on over its seam, as a loop does, in place of resting there.
    void JoinEnds();

    /// Straight lines from key to key.
    static AnimationCurve Linear(std::vector<CurveKey> keys);
};

struct GradientKey {
    FIELDS(GradientKey, time, color)
    float time = 0;
    Color color;
};

/// A colour over time, mostly from 0 to 1; between its keys the colours are mixed.
struct Gradient {
    FIELDS(Gradient, keys)
    std::vector<GradientKey> keys;

    /// Before the first and after the last key it holds their colours; without keys it is white.
    Color Evaluate(float time) const;
};

} // namespace Corvane
