/*
 * Replaces the opening tag of one link in a text with a tag that holds the real address, on waking
 * and after each translation.
 */
#include "game/privacy/LinkSetter.h"

#include "corvane/scene/SceneObject.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

/// The tag that opens a link, or an empty text.
static std::string TagOfLink(const std::string& text, int index) {
    if (index < 0) return {};
    std::size_t begin = text.find("<link");
    // Starts one character on, or the same tag would be found again. Index 1 takes one more step,
    // to the second link.
    for (; index > 0 && begin != text.npos; --index) begin = text.find("<link", begin + 1);
    if (begin == text.npos) return {};
    const std::size_t end = text.find('>', begin);
    if (end == text.npos) throw Error("the tag of a link has no end: " + text.substr(begin));
    return text.substr(begin, end + 1 - begin);
}

void LinkSetter::Wake() {
    text = Owner().Get<TextGraphic>();
    // A translation brings the placeholder back, so the address has to be written again.
    text->Translated.Add(this, &LinkSetter::UpdateLink);
    UpdateLink();
}

void LinkSetter::UpdateLink() { text->Replace(TagOfLink(text->Text(), LinkIndex), "<link=\"" + Address() + "\">"); }

} // namespace Orvel::Yumbalo
