#pragma once
#include "corvane/text/Label.h"
#include "corvane/ui/Graphic.h"

namespace Corvane {

/// A text on a canvas, inside the rectangle of its element. Touches go through it unless the data says otherwise.
class TextGraphic final : public Graphic, public Label {
    FIELDS(TextGraphic, text, term, style)
public:
    TextGraphic() { catchesTouches = false; }

    /// Which of the links of its Layout() is at a place of the world.
    std::optional<std::size_t> LinkAt(Vector3 world) const;

    Color& Tint() override { return color; }
    void Draw(DrawList& list) const override;

private:
    void AfterLoad() { Prepare(); }
    Vector2 Box() const override { return GetElement().Size(); }
};

} // namespace Corvane
