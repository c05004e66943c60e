#pragma once
#include "corvane/graphics/SpriteShapes.h"
#include "corvane/ui/Graphic.h"

namespace Corvane {

/// Which way a partly filled picture grows.
enum class FillMethod {
    Horizontal, // from the left
    Vertical,   // from the bottom
    Radial,     // clockwise from the top
};
ENUM_NAMES(FillMethod, Horizontal, Vertical, Radial)

/// A sprite in an element's rectangle, or, without a sprite, a rectangle of one colour.
class Picture final : public Graphic {
    FIELDS(Picture, sprite, drawMode, preserveAspect, fillMethod, fillAmount, fillReversed)
public:
    Ref<Sprite> sprite;
    DrawMode drawMode = DrawMode::Simple;
    bool preserveAspect = false; // as large as the rectangle allows without distortion, in its middle
    FillMethod fillMethod = FillMethod::Horizontal;
    float fillAmount = 1;      // how much of it is there, from 0 to 1
    bool fillReversed = false; // from the right, from the top, counter-clockwise

    void Draw(DrawList& list) const override;

private:
    float SpriteScale() const;
    Rect Area() const;
    Rect Filled(Rect area) const;
};

} // namespace Corvane
