/*
 * Leads between the world and the layout, whose places count from the lower left corner of the
 * element's rectangle, not from its pivot.
 */
#include "corvane/text/TextGraphic.h"

namespace Corvane {

std::optional<std::size_t> TextGraphic::LinkAt(Vector3 world) const {
    const ElementRect& rect = GetElement();
    return Layout().LinkAt(Vector2(rect.InverseTransformPoint(world)) - rect.GetRect().Min());
}

void TextGraphic::Draw(DrawList& list) const {
    const ElementRect& rect = GetElement();
    Font::Main().Draw(list, rect.ToWorld(), rect.GetRect().Min(), Layout(), style, FinalColor());
}

} // namespace Corvane
