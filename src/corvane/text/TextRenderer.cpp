/*
 * Places a label in the world so that the aligned point of its box is at the object's origin.
 */
#include "corvane/text/TextRenderer.h"

namespace Corvane {

Bounds TextRenderer::WorldBounds() const {
    // The outline reaches beyond the letters, so the bounds grow by it, measured with the size
    // after shrinking.
    Vector2 extent = RenderedSize(), margin = Vector2(1, 1) * (style.outline * Layout().size);
    // The same place that Draw reaches through the box: -box * a + (box - extent) * a = -extent *
    // a.
    Vector2 corner = -(extent * style.alignment);
    return BoundsOf(Rect::Between(corner - margin, corner + extent + margin), GetTransform().ToWorld());
}

void TextRenderer::Draw(DrawList& list) const {
    Font::Main().Draw(list, GetTransform().ToWorld(), Corner(), Layout(), style, FinalColor());
}

} // namespace Corvane
