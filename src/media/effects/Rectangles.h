/*
 * Builds a Rect from its size and either its centre or its pivot.
 */
#pragma once
#include "corvane/math/Rect.h"

namespace Orvel::ToolKit::Effects {

constexpr Corvane::Rect RectAround(Corvane::Vector2 center, Corvane::Vector2 size) {
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

/// The one whose pivot lies at 0, 0.
constexpr Corvane::Rect RectOnPivot(Corvane::Vector2 pivot, Corvane::Vector2 size) {
    // The pivot is a fraction of the size: 0.5, 0.5 with size 4, 2 gives -2, -1, 4, 2.
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

} // namespace Orvel::ToolKit::Effects
