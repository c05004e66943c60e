/*
 * Picks the shape that fits the draw mode and hands it to the DrawList. Draw and WorldBounds share
 * Area and Place, so the bounds follow the same size and flips as the picture.
 */
#include "corvane/graphics/SpriteRenderer.h"

namespace Corvane {

Vector2 SpriteRenderer::TextureOffset() const {
    const Material* shared = sharedMaterial.Get();
    return shared ? material.textureOffset + shared->values.textureOffset : material.textureOffset;
}

Rect SpriteRenderer::Area(const Sprite& shown) const {
    if (drawMode == DrawMode::Simple) return shown.GetRect();
    return {-shown.pivot.x * size.x, -shown.pivot.y * size.y, size.x, size.y};
}

Matrix SpriteRenderer::Place() const {
    Matrix place = GetTransform().ToWorld();
    // Area puts the pivot at the origin, so turning an axis round mirrors the sprite about its
    // pivot without moving it.
    if (flipX) place.x = -place.x;
    if (flipY) place.y = -place.y;
    return place;
}

Bounds SpriteRenderer::WorldBounds() const {
    const Sprite* shown = sprite.Get();
    return BoundsOf(shown ? Area(*shown) : Rect(), Place());
}

void SpriteRenderer::Draw(DrawList& list) const {
    const Sprite* shown = sprite.Get();
    if (!shown) return;
    Rect area = Area(*shown);
    Color32 tint = FinalColor();
    Vector2 offset = TextureOffset();
    // Sliced ignores the offset. A Simple sprite with one becomes a tile as large as its area: at
    // 0.25 to the side it is drawn in two pieces.
    if (drawMode == DrawMode::Sliced)
        AddSliced(list, shown, Place(), area, tint);
    else if (drawMode == DrawMode::Tiled || offset != Vector2())
        AddTiled(list, shown, Place(), area, drawMode == DrawMode::Tiled ? shown->Size() : area.Size(), offset, area,
                 tint);
    else
        list.AddSprite(*shown, Place(), area, tint);
}

} // namespace Corvane
