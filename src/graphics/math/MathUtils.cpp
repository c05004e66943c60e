/*
 * Measures segments and finds where lines cross, packs a number into four channels and moves
 * values onto a grid. The functions keep no state. Whether segments meet is told by the signs of
 * cross products, while the point of crossing needs their quotient. The grid functions for
 * vectors, rectangles and bounds all come down to the scalar `Snap`.
 */
#include "graphics/math/MathUtils.h"

#include "corvane/math/Interpolate.h"

namespace Orvel::ToolKit::Utilities::Math::MathUtils {
using namespace Corvane;

namespace {

constexpr Vector4 rgbaEncodeFloat{1, 255, 65025, 16581375};
// The reciprocals of the encoding scales, which are the powers 0 to 3 of 255; the two must change
// together.
constexpr Vector4 rgbaDecodeFloat{1, 1 / rgbaEncodeFloat.y, 1 / rgbaEncodeFloat.z, 1 / rgbaEncodeFloat.w};

/// Of the parallelogram between two vectors, with a sign; 0 when they are parallel.
double Area(Vector2 a, Vector2 b) { return double(a.x) * b.y - double(a.y) * b.x; }

/// Whether the endless line through two points meets the segment from `a` to `b`. It goes by signs alone: a quotient
/// would be rounded to just beyond an end that both share.
bool LineMeets(Vector2 start, Vector2 end, Vector2 a, Vector2 b) {
    // An end on the line gives 0 and counts as meeting. Segments on one line give 0 throughout, so
    // only `IntervalsMeet` can tell that they lie apart.
    return Area(end - start, a - start) * Area(end - start, b - start) <= 0;
}

bool IntervalsMeet(float start1, float end1, float start2, float end2) {
    return std::min(start1, end1) <= std::max(start2, end2) && std::min(start2, end2) <= std::max(start1, end1);
}

} // namespace

float DistanceToSegment(Vector3 start, Vector3 end, Vector3 point) {
    const float length = Distance(start, end);
    if (length == 0) return Distance(start, point);
    const Vector3 direction = (end - start) * (1 / length), offset = point - start;
    // Holds the foot of the point between both ends: from (0, 0, 0) to (10, 0, 0), the point (13,
    // 4, 0) has its foot at 13, held at 10, so the distance is 5.
    return Distance(offset, direction * std::clamp(Dot(offset, direction), 0.0f, length));
}

bool LinesIntersect(Vector2 start1, Vector2 end1, Vector2 start2, Vector2 end2) {
    return IntervalsMeet(start1.x, end1.x, start2.x, end2.x) && IntervalsMeet(start1.y, end1.y, start2.y, end2.y) &&
           LineMeets(start1, end1, start2, end2) && LineMeets(start2, end2, start1, end1);
}

Vector2 LineLineIntersection(Vector2 start1, Vector2 end1, Vector2 start2, Vector2 end2) {
    const Vector2 way1 = end1 - start1, way2 = end2 - start2;
    // For (0, 0) to (4, 0) and (1, -1) to (1, 1) the areas are 2 and 8, so the crossing lies a
    // quarter along the first, at (1, 0).
    return start1 + way1 * float(Area(start2 - start1, way2) / Area(way1, way2));
}

Vector4 EncodeFloatRgba(float value) {
    value = Clamp01(value);
    auto fraction = [value](float scale) { return std::fmod(value * scale, 1.0f); };
    const float a = fraction(rgbaEncodeFloat.y), b = fraction(rgbaEncodeFloat.z), c = fraction(rgbaEncodeFloat.w);
    const float step = rgbaDecodeFloat.y;
    // Each channel gives up the part that the next one carries, so the weighted sum in
    // `DecodeFloatRgba` cancels back to the value: 0.5 becomes 127/255 three times, then 0.5.
    return {value - a * step, a - b * step, b - c * step, c};
}

float DecodeFloatRgba(Vector4 rgba) {
    const Vector4 weight = rgbaDecodeFloat;
    return rgba.x * weight.x + rgba.y * weight.y + rgba.z * weight.z + rgba.w * weight.w;
}

// `<` and `>` are false for NaN, so it falls through to the last alternative; the order of the
// comparisons decides which limit that is.
float NanClamp(float value, float min, float max, bool preferMax) {
    if (preferMax) return value < max ? (value > min ? value : min) : max;
    return value > min ? (value < max ? value : max) : min;
}

float Snap(float value, float step, float origin) {
    // With step 4 and origin 1, 8 lies in cell 1 and gives 7. A value on a border, such as 5,
    // belongs to the upper cell and gives 7 as well.
    return (std::floor((value - origin) / step) + 0.5f) * step + origin;
}

Vector2 Snap(Vector2 value, Vector2 step, Vector2 origin) {
    return {Snap(value.x, step.x, origin.x), Snap(value.y, step.y, origin.y)};
}

Vector3 Snap(Vector3 value, Vector3 step, Vector3 origin) {
    return {Snap(value.x, step.x, origin.x), Snap(value.y, step.y, origin.y), Snap(value.z, step.z, origin.z)};
}

Vector4 Snap(Vector4 value, Vector4 step, Vector4 origin) {
    return {Snap(value.x, step.x, origin.x), Snap(value.y, step.y, origin.y), Snap(value.z, step.z, origin.z),
            Snap(value.w, step.w, origin.w)};
}

// Corners in the same cell fall together: from 0.2 to 0.8 with step 1, both become 0.5 and the
// size 0.
Rect Snap(Rect value, Vector2 step, Vector2 origin) {
    return Rect::Between(Snap(value.Min(), step, origin), Snap(value.Max(), step, origin));
}

Bounds Snap(Bounds value, Vector3 step, Vector3 origin) {
    return Bounds::Between(Snap(value.Min(), step, origin), Snap(value.Max(), step, origin));
}

} // namespace Orvel::ToolKit::Utilities::Math::MathUtils
