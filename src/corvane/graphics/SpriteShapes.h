#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Sprite.h"

namespace Corvane {

/// How a sprite fills a rectangle.
enum class DrawMode {
    Simple, // stretched
    Sliced, // without stretching its borders
    Tiled,  // repeated in its own size, from the lower left
};
ENUM_NAMES(DrawMode, Simple, Sliced, Tiled)

// A sprite in a rectangle of the space of `place`. Without a sprite the shapes have a plain colour.

/// Without stretching its borders, unless there is no room for them. They are `borderScale` times their own size.
void AddSliced(DrawList& list, const Sprite* sprite, const Matrix& place, Rect area, Color32 color,
               float borderScale = 1);

/// Repeats it with tiles of a size; `offset` counts in tiles and moves the picture to the left and down. Only what lies
/// inside `visible` is drawn. Throws for so many tiles that the frame would never end.
void AddTiled(DrawList& list, const Sprite* sprite, const Matrix& place, Rect area, Vector2 tile, Vector2 offset,
              Rect visible, Color32 color);

/// A part of it like a slice of cake, which begins at the top; 1 is all of it.
void AddRadial(DrawList& list, const Sprite* sprite, const Matrix& place, Rect area, float amount, bool clockwise,
               Color32 color);

} // namespace Corvane
