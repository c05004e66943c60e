#pragma once
#include "corvane/math/Vector.h"

#include <algorithm>
#include <span>

namespace Corvane {

/// A rectangle from its lowest corner; y goes up.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    friend constexpr bool operator==(Rect, Rect) = default;
    constexpr float XMax() const { return x + width; }
    constexpr float YMax() const { return y + height; }
    constexpr Vector2 Min() const { return {x, y}; }
    constexpr Vector2 Max() const { return {XMax(), YMax()}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    /// The lower and left edges belong to it, the others don't.
    constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x < XMax() && p.y >= y && p.y < YMax(); }
    constexpr bool Overlaps(Rect b) const { return b.XMax() > x && b.x < XMax() && b.YMax() > y && b.y < YMax(); }
    static constexpr Rect Between(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
};

/// Lets `rect` grow until it holds `other`, too. One from infinity back to minus infinity holds nothing yet.
constexpr void Encapsulate(Rect& rect, Rect other) {
    auto end = [](float start, float size) { return size == -INFINITY ? size : start + size; };
    rect = Rect::Between(
        {std::min(rect.x, other.x), std::min(rect.y, other.y)},
        {std::max(end(rect.x, rect.width), other.XMax()), std::max(end(rect.y, rect.height), other.YMax())});
}

/// A box with its edges along the axes.
struct Bounds {
    Vector3 center, extents; // extents: half the size

    friend constexpr bool operator==(Bounds, Bounds) = default;
    constexpr Vector3 Min() const { return center - extents; }
    constexpr Vector3 Max() const { return center + extents; }
    constexpr Vector3 Size() const { return extents * 2; }
    constexpr void Encapsulate(Vector3 p) {
        Vector3 min{std::min(Min().x, p.x), std::min(Min().y, p.y), std::min(Min().z, p.z)};
        Vector3 max{std::max(Max().x, p.x), std::max(Max().y, p.y), std::max(Max().z, p.z)};
        *this = Between(min, max);
    }
    constexpr void Encapsulate(Bounds b) {
        Encapsulate(b.Min());
        Encapsulate(b.Max());
    }
    static constexpr Bounds Between(Vector3 min, Vector3 max) { return {(min + max) / 2, (max - min) / 2}; }
    /// The smallest that holds all points; for none, an empty one at the origin.
    static constexpr Bounds Around(std::span<const Vector3> points) {
        Bounds bounds{points.empty() ? Vector3() : points.front(), {}};
        for (Vector3 point : points) bounds.Encapsulate(point);
        return bounds;
    }
};

} // namespace Corvane
