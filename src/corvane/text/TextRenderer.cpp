#include "corvane/text/TextRenderer.h"

namespace Corvane {

Bounds TextRenderer::WorldBounds() const {
    Vector2 extent = RenderedSize(), margin = Vector2(1, 1) * (style.outline * Layout().size);
    Vector2 from = -(extent * style.alignment) - margin, to = from + extent + margin * 2;
    const Matrix& world = GetTransform().ToWorld();
    Bounds bounds{world.Point(from), {}};
    for (Vector2 corner : {to, Vector2(from.x, to.y), Vector2(to.x, from.y)}) bounds.Encapsulate(world.Point(corner));
    return bounds;
}

void TextRenderer::Draw(DrawList& list) const {
    Font::Main().Draw(list, GetTransform().ToWorld(), Corner(), Layout(), style, FinalColor());
}

} // namespace Corvane
