/*
 * Edits a text with what was typed since the last frame and keeps track of focus. OnPointerDown
 * only leaves a note, which Update turns into focus; the label is set anew when letters came or
 * the focus changed.
 */
#include "corvane/ui/TextField.h"

#include "corvane/input/Input.h"
#include "corvane/platform/Character.h"

namespace Corvane {

static bool BeginsCharacter(char byte) { return (byte & 0xC0) != 0x80; }
static bool IsControl(unsigned char byte) { return byte < ' ' || byte == 0x7F; }

static bool HasPressBegun() {
    return Input::Mouse(0).wentDown || std::ranges::count(Input::Touches(), TouchPhase::Began, &Touch::phase) > 0;
}

void TextField::Update() {
    const bool hadFocus = isFocused, takesLetters = isFocused && IsOpen() && !Input::Typed().empty();
    // Goes by the focus so far, so letters arriving together with Return still count.
    if (takesLetters) Type(Input::Typed());

    const bool isLeft = HasPressBegun() || Input::Key("Return").wentDown;
    // A touch on the field is also a press that has begun, so the note outweighs isLeft. The
    // exchange stands first so that the note is used up each time.
    isFocused = (std::exchange(wasTouched, false) || (isFocused && !isLeft)) && IsOpen();
    if (takesLetters || isFocused != hadFocus) Show();
}

void TextField::Type(std::string_view typed) {
    bool fits = false; // the character that the byte belongs to
    for (char byte : typed) {
        if (byte == '\b') text.resize(text.size() - LastCharacter(text).bytes);
        // Decided at a character's first byte and kept for the rest, so one of three bytes is
        // taken or dropped whole.
        if (BeginsCharacter(byte))
            fits = !IsControl(byte) && std::ranges::count_if(text, BeginsCharacter) < characterLimit;
        if (fits) text += byte;
    }
}

void TextField::Show() {
    label->style.hasColors = false; // what somebody types is no tag
    label->SetText(isFocused ? text + "|" : text);
    if (placeholder) placeholder->enabled = text.empty() && !isFocused;
}

} // namespace Corvane
