#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/math/Rect.h"

namespace Orvel::ToolKit::Extensions::BoundsExtensions {

using Corvane::Bounds, Corvane::Matrix, Corvane::Vector3;

/// Holds nothing: what is enclosed into it is the result.
inline constexpr Bounds InverseSpace{{}, {-INFINITY, -INFINITY, -INFINITY}};

/// Whether a side is negative, or not a number.
constexpr bool IsInverse(Bounds b) { return !(b.extents.x >= 0 && b.extents.y >= 0 && b.extents.z >= 0); }
constexpr float GetVolume(Bounds b) { return b.Size().z * (b.Size().x * b.Size().y); }
/// An index above 0 means the far side.
constexpr Vector3 GetVertex(Bounds b, int indexX, int indexY, int indexZ) {
    const Vector3 min = b.Min(), max = b.Max();
    return {indexX > 0 ? max.x : min.x, indexY > 0 ? max.y : min.y, indexZ > 0 ? max.z : min.z};
}
constexpr Corvane::Rect ToRect(Bounds b) { return {b.Min().x, b.Min().y, b.Size().x, b.Size().y}; }

// ---- Growing: Encapsulate in place, Enclose as a copy ----

constexpr void EncapsulateNothing(Bounds& bounds) { bounds = InverseSpace; }
constexpr void Encapsulate(Bounds& bounds, float x, float y, float z) { bounds.Encapsulate(Vector3(x, y, z)); }
constexpr Bounds Enclose(Bounds bounds, Vector3 point) {
    bounds.Encapsulate(point);
    return bounds;
}
constexpr Bounds Enclose(Bounds bounds, float x, float y, float z) { return Enclose(bounds, Vector3(x, y, z)); }
constexpr Bounds Enclose(Bounds bounds, Bounds other) { return Enclose(Enclose(bounds, other.Min()), other.Max()); }

// ---- Matrices ----

/// What maps the cube from -1 to 1 onto the box.
constexpr Matrix MatrixFromCenter(Bounds bounds) {
    return {{bounds.extents.x, 0, 0}, {0, bounds.extents.y, 0}, {0, 0, bounds.extents.z}, bounds.center};
}
/// The same for the cube from 0 to 1; an axis that begins at its end runs backwards.
constexpr Matrix MatrixFromCorner(Bounds bounds, bool xEnd = false, bool yEnd = false, bool zEnd = false) {
    const Vector3 half = bounds.extents * Vector3(xEnd ? -1 : 1, yEnd ? -1 : 1, zEnd ? -1 : 1);
    return MatrixFromCenter({bounds.center - half, half * 2});
}
/// What maps `bounds` onto `other`.
constexpr Matrix MatrixTo(Bounds bounds, Bounds other) {
    const Vector3 scale = other.extents / bounds.extents;
    return MatrixFromCenter({other.center - scale * bounds.center, scale});
}

} // namespace Orvel::ToolKit::Extensions::BoundsExtensions
