/*
 * Turns a picture into triangles. Area fits the rectangle to the sprite's proportions if asked,
 * Filled cuts it down to the fill amount, and Draw chooses the shape that suits the fill method
 * and draw mode.
 */
#include "corvane/ui/Picture.h"

#include "corvane/math/Interpolate.h"
#include "corvane/ui/Canvas.h"

namespace Corvane {

float Picture::SpriteScale() const {
    const Canvas* above = GetCanvas();
    return above ? above->Root().referencePixelsPerUnit : 1;
}

Rect Picture::Area() const {
    Rect rect = GetElement().GetRect();
    const Sprite* shown = sprite.Get();
    if (!preserveAspect || !shown) return rect;
    Vector2 own = shown->Size();
    // The smaller ratio lets both sides fit: a sprite of 200 by 100 in a square of 100 is scaled
    // by 0.5, to 100 by 50.
    Vector2 size = own * std::min(rect.width / own.x, rect.height / own.y);
    return Rect::Between(rect.Center() - size / 2, rect.Center() + size / 2);
}

Rect Picture::Filled(Rect area) const {
    float amount = Clamp01(fillAmount);
    if (fillMethod == FillMethod::Horizontal) {
        // Needs the full width, so it precedes the shrinking: at 0.25 of 200 the left edge moves
        // by 150, and the right one stays.
        if (fillReversed) area.x += area.width * (1 - amount);
        area.width *= amount;
    } else {
        if (fillReversed) area.y += area.height * (1 - amount);
        area.height *= amount;
    }
    return area;
}

void Picture::Draw(DrawList& list) const {
    Color32 tint = FinalColor();
    if (tint.a == 0) return;
    const Sprite* shown = sprite.Get();
    // Otherwise a lost sprite would show as a plain rectangle, like one that was never set.
    if (!shown && !sprite.IsAbsent()) return; // it was unloaded
    const Matrix& place = GetTransform().ToWorld();
    Rect area = Area();
    // A sliced picture is laid out anew in the cut rectangle, while the others get the whole area
    // beside it. A radial one that is full goes that way too, and Filled then cuts nothing.
    if (fillMethod == FillMethod::Radial && fillAmount < 1)
        AddRadial(list, shown, place, area, fillAmount, !fillReversed, tint);
    else if (drawMode == DrawMode::Sliced)
        AddSliced(list, shown, place, Filled(area), tint, SpriteScale()); // so that a bar's end stays round
    else
        AddTiled(list, shown, place, area,
                 drawMode == DrawMode::Tiled && shown ? shown->Size() * SpriteScale() : area.Size(), {}, Filled(area),
                 tint);
}

} // namespace Corvane
