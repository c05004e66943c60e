#include "corvane/graphics/Sprite.h"

namespace Corvane {

Rect Sprite::GetRect() const {
    Vector2 size = Size();
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

} // namespace Corvane
