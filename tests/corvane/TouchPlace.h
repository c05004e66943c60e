#pragma once
#include "corvane/graphics/Screen.h"

/// Where a device reports a finger on this pixel: pixels count from the lower left, its places from 0 to 1 from the top
/// left.
inline Corvane::Vector2 TouchPlaceOf(Corvane::Vector2 pixel) {
    return {pixel.x / float(Corvane::Screen::width), 1 - pixel.y / float(Corvane::Screen::height)};
}
