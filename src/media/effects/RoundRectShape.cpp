/*
 * Derives the material and the covered area once per update and shares them with the shadow
 * object, then draws from the current fields.
 */
#include "media/effects/RoundRectShape.h"

#include "media/effects/Rectangles.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

bool RoundRectShape::UpdateShape(Rect rect, Color color, RoundRectShape* shadow) {
    Vector2 size = rect.Size();
    roundRect.UpdateMaterial(mat, material.Get(), size);
    if (shadow) RoundRect::UpdateShadowMaterial(shadow->mat, mat); // before UpdateRect takes the shadow out of it
    const bool hasChanged = RoundRect::UpdateRect(rect.Center(), size, mat, color, expand_size, total_rect, shadow);
    if (shadow) {
        shadow->expand_size = expand_size;
        shadow->total_rect = total_rect;
        shadow->isShadow = true;
    }
    return hasChanged;
}

void RoundRectShape::DrawShape(DrawList& list, const Matrix& place, Vector2 pivot, Vector2 size, Color color,
                               bool hasShadowObject) const {
    using enum RoundRectPicture::Part;
    // A shadow object's material comes from its owner, so its own roundRect is not consulted;
    // expand_size already has the room for displacement.
    if (isShadow) return picture.Draw(list, place, RectOnPivot(pivot, expand_size).Center(), mat, color, Shadow);
    // The stored `mat` won't do, since UpdateRect has altered its shadow colour.
    RoundRectMaterial now;
    // Lets `size` grow, so it must run before the centre is taken from it.
    roundRect.UpdateMaterial(now, material.Get(), size);
    picture.Draw(list, place, RectOnPivot(pivot, size).Center(), now, color, hasShadowObject ? Body : Both);
}

} // namespace Orvel::ToolKit::Effects
