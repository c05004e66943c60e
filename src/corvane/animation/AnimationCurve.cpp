/*
 * Interpolates numbers and colours through keys sorted by time. A number follows a cubic between
 * two keys, whose end slopes are the keys' own tangents or, where those are absent, are worked out
 * from the neighbouring keys during evaluation. JoinEnds and Linear store tangents in the keys
 * beforehand, while colours are mixed in straight lines. The times must ascend, as the span is
 * found by binary search.
 */
#include "corvane/animation/AnimationCurve.h"

#include "corvane/math/Interpolate.h"

#include <algorithm>

namespace Corvane {

static float Slope(const CurveKey& a, const CurveKey& b) {
    return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

/// Level at peaks; elsewhere the harmonic mean of both sides, which never overshoots.
static float SlopeBetween(float before, float after) {
    // Slopes 1 and 3 give 2 * 1 * 3 / 4 = 1.5. The test also keeps `before + after` from being
    // zero.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

static float SmoothTangent(const std::vector<CurveKey>& keys, std::size_t i) {
    if (i == 0 || i + 1 == keys.size()) return 0;
    return SlopeBetween(Slope(keys[i - 1], keys[i]), Slope(keys[i], keys[i + 1]));
}

/// The first key after a time, from the second on; `keys` has some on both sides.
template<class Key> static std::size_t FindNext(const std::vector<Key>& keys, float time) {
    // Passes over keys at exactly this time, so at a jump the later key begins the span, and the
    // span is never of zero length.
    auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    return std::size_t(next - keys.begin());
}

float AnimationCurve::Evaluate(float time, float otherwise) const {
    if (keys.empty()) return otherwise;
    if (time < keys.front().time) return keys.front().value;
    std::size_t next = FindNext(keys, time);
    if (next == keys.size()) return keys.back().value;

    const CurveKey &a = keys[next - 1], &b = keys[next];
    float length = b.time - a.time, t = (time - a.time) / length;
    float leaving = a.outTangent ? *a.outTangent : SmoothTangent(keys, next - 1);
    float coming = b.inTangent ? *b.inTangent : SmoothTangent(keys, next);
    float back = 1 - t; // a cubic that has these values and slopes at its ends
    // Tangents are per unit of time; `length` turns them into slopes over t, which runs from 0 to
    // 1.
    return a.value + (b.value - a.value) * t * t * (3 - 2 * t) + length * t * back * (leaving * back - coming * t);
}

void AnimationCurve::JoinEnds() {
    if (keys.size() < 3 || keys.front().value != keys.back().value) return;
    float seam = SlopeBetween(Slope(keys[keys.size() - 2], keys.back()), Slope(keys[0], keys[1]));
    keys.front().outTangent = keys.back().inTangent = seam;
}

AnimationCurve AnimationCurve::Linear(std::vector<CurveKey> keys) {
    // The first key's inTangent and the last key's outTangent stay unset, as Evaluate never reads
    // them.
    for (std::size_t i = 1; i < keys.size(); ++i)
        keys[i - 1].outTangent = keys[i].inTangent = Slope(keys[i - 1], keys[i]);
    return {std::move(keys)};
}

Color Gradient::Evaluate(float time) const {
    if (keys.empty()) return Color::White;
    if (time < keys.front().time) return keys.front().color;
    std::size_t next = FindNext(keys, time);
    if (next == keys.size()) return keys.back().color;
    const GradientKey &a = keys[next - 1], &b = keys[next];
    return LerpUnclamped(a.color, b.color, (time - a.time) / (b.time - a.time));
}

} // namespace Corvane
