#pragma once
#include "corvane/math/MatrixTo.h"

#include <array>

namespace Orvel::ToolKit::Extensions::RectExtensions {

using Corvane::Rect, Corvane::Vector2;

/// Holds nothing: what is enclosed into it is the result.
inline constexpr Rect InverseSpace{INFINITY, INFINITY, -INFINITY, -INFINITY};

/// Whether a side is negative, or not a number.
constexpr bool IsInverse(Rect rect) { return !(rect.width >= 0 && rect.height >= 0); }
constexpr float GetArea(Rect rect) { return rect.width * rect.height; }
constexpr Vector2 Extents(Rect rect) { return rect.Size() / 2; }
/// An index above 0 means the far side.
constexpr Vector2 GetVertex(Rect rect, int indexX, int indexY) {
    return {indexX > 0 ? rect.XMax() : rect.x, indexY > 0 ? rect.YMax() : rect.y};
}
constexpr Corvane::Bounds ToBounds(Rect rect, float centerZ, float sizeZ) {
    return {{rect.Center().x, rect.Center().y, centerZ}, {rect.width / 2, rect.height / 2, sizeZ / 2}};
}
using Corvane::MatrixTo;

// ---- Growing: Encapsulate in place, Enclose as a copy. What isn't a number moves no edge. ----

constexpr void EncapsulateNothing(Rect& rect) { rect = InverseSpace; }
using Corvane::Encapsulate;
constexpr void Encapsulate(Rect& rect, float x, float y) { Encapsulate(rect, Rect{x, y, 0, 0}); }
constexpr void Encapsulate(Rect& rect, Vector2 point) { Encapsulate(rect, point.x, point.y); }
constexpr Rect Enclose(Rect rect, Rect other) {
    Encapsulate(rect, other);
    return rect;
}
constexpr Rect Enclose(Rect rect, float x, float y) { return Enclose(rect, Rect{x, y, 0, 0}); }
constexpr Rect Enclose(Rect rect, Vector2 point) { return Enclose(rect, point.x, point.y); }

/// With a margin on each side.
constexpr Rect Expand(Rect rect, float xMin, float yMin, float xMax, float yMax) {
    return Rect::Between(rect.Min() - Vector2{xMin, yMin}, rect.Max() + Vector2{xMax, yMax});
}
constexpr Rect Expand(Rect rect, float x, float y) { return Expand(rect, x, y, x, y); }
constexpr Rect Expand(Rect rect, Vector2 value) { return Expand(rect, value.x, value.y); }
constexpr Rect Expand(Rect rect, float value) { return Expand(rect, value, value); }

// ---- Cutting: at a coordinate if `absolute`, else so far from the lower edge or, if negative, from the upper one. A
// cut outside the rectangle leaves one part inverse. ----

struct Halves {
    Rect min, max;
};
Halves SplitX(Rect rect, float x, bool absolute);
Halves SplitY(Rect rect, float y, bool absolute);
/// Both halves again, the other way: lower left, lower right, upper left, upper right.
std::array<Rect, 4> SplitX(Halves rects, float x, bool absolute);
std::array<Rect, 4> SplitY(Halves rects, float y, bool absolute);

/// Takes the lower part off `rect` and returns it.
Rect SnipXMin(Rect& rect, float x, bool absolute);
Rect SnipYMin(Rect& rect, float y, bool absolute);
/// The same with the upper part. Here a positive distance counts from the upper edge.
Rect SnipXMax(Rect& rect, float x, bool absolute);
Rect SnipYMax(Rect& rect, float y, bool absolute);

} // namespace Orvel::ToolKit::Extensions::RectExtensions
