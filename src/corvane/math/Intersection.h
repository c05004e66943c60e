#pragma once
#include "corvane/math/Rect.h"

namespace Corvane {

/// What lies in both. Where they don't overlap, its width or its height is 0 or less.
constexpr Rect Intersection(Rect a, Rect b) {
    return Rect::Between({std::max(a.x, b.x), std::max(a.y, b.y)},
                         {std::min(a.XMax(), b.XMax()), std::min(a.YMax(), b.YMax())});
}

} // namespace Corvane
