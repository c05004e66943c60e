#pragma once
#include "corvane/math/Rect.h"

namespace Corvane {

/// The size of the picture that the program draws, in pixels.
struct Screen {
    static inline int width = 1280, height = 720;

    static Vector2 Size() { return {float(width), float(height)}; }
    static Rect Area() { return {0, 0, float(width), float(height)}; }
};

} // namespace Corvane
