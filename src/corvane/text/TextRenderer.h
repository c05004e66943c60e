#pragma once
#include "corvane/graphics/Renderer.h"
#include "corvane/text/Label.h"

namespace Corvane {

/// A text in the world. It stands around its object's position as its alignment says: in the middle, or, with (0, 0.5),
/// beginning there.
class TextRenderer final : public Renderer, public Label {
    FIELDS(TextRenderer, text, term, style, box)
public:
    TextRenderer() { style.size = 1; }

    Vector2 box; // the room for its lines, in units; without a width there is no limit

    Color& Tint() override { return color; }
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;

private:
    void AfterLoad() { Prepare(); }
    Vector2 Box() const override { return box; }
    Vector2 Corner() const { return -(box * style.alignment); }
};

} // namespace Corvane
