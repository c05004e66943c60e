#pragma once
#include "corvane/math/Color.h"
#include "corvane/math/Vector.h"

#include <algorithm>

namespace Corvane {

constexpr float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

/// From `a` at 0 to `b` at 1, and on beyond both.
constexpr float LerpUnclamped(float a, float b, float t) { return a + (b - a) * t; }
constexpr Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }
constexpr Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }
constexpr Color LerpUnclamped(Color a, Color b, float t) {
    return {LerpUnclamped(a.r, b.r, t), LerpUnclamped(a.g, b.g, t), LerpUnclamped(a.b, b.b, t),
            LerpUnclamped(a.a, b.a, t)};
}

/// From `a` at 0 to `b` at 1, held at the ends.
template<class T> constexpr T Lerp(T a, T b, float t) { return LerpUnclamped(a, b, Clamp01(t)); }

} // namespace Corvane
