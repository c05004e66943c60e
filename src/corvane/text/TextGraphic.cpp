#include "corvane/text/TextGraphic.h"

namespace Corvane {

void TextGraphic::Draw(DrawList& list) const {
    const ElementRect& rect = GetElement();
    Font::Main().Draw(list, rect.ToWorld(), rect.GetRect().Min(), Layout(), style, FinalColor());
}

} // namespace Corvane
