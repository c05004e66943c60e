#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/math/Rect.h"

namespace Corvane {

/// What maps `rect` onto `other`.
constexpr Matrix MatrixTo(Rect rect, Rect other) {
    const Vector2 scale = other.Size() / rect.Size();
    return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, 1}, other.Min() - rect.Min() * scale};
}

} // namespace Corvane
