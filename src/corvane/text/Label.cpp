/*
 * Holds a text that is either set directly or looked up from a term, and lays it out on demand.
 * The layout is kept and made anew only when text, style or box differ from those it was made for.
 */
#include "corvane/text/Label.h"

#include "corvane/text/Translation.h"

#include <limits>

namespace Corvane {

void Label::SetText(std::string newText) {
    text = std::move(newText);
    // Without a term, a later change of language leaves this text alone.
    term.clear();
}
void Label::SetTerm(std::string newTerm) {
    term = std::move(newTerm);
    Translate();
}
void Label::Prepare() {
    Font::Main();
    Translate();
}
void Label::Translate() {
    if (term.empty()) return;
    text = Localize(term);
    Translated();
}
void Label::Replace(std::string_view part, std::string_view with) {
    if (part.empty()) return;
    // Going on behind the inserted text keeps a `with` that contains `part` from being replaced
    // again without end.
    for (std::size_t at = 0; (at = text.find(part, at)) != text.npos; at += with.size())
        text.replace(at, part.size(), with);
}

float Label::HeightAt(float width) const {
    constexpr float unlimited = std::numeric_limits<float>::infinity();
    return LayOut(Font::Main().Face(), text, style, {width, unlimited}).extent.y;
}

const TextLayout& Label::Layout() const {
    Vector2 box = Box();
    if (text != layoutText || style != layoutStyle || box != layoutBox) {
        layout = LayOut(Font::Main().Face(), text, style, box);
        layoutText = text;
        layoutStyle = style;
        layoutBox = box;
    }
    return layout;
}

} // namespace Corvane
