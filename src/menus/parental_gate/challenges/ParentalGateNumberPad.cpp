/*
 * Turns touches on a row of keys into digits. Initialize numbers the keys and subscribes to their
 * buttons; a touch then stores the digit in activeNumber and raises NumberTouched. One marker
 * object is shared by all keys and moves to the focused one. Dispose takes the subscriptions back.
 */
#include "menus/parental_gate/challenges/ParentalGateNumberPad.h"

#include "corvane/scene/SceneObject.h"
#include "corvane/scene/Transform.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using Pad = ParentalGateNumberPadBase;

void ParentalGateNumberPadButton::Initialize(int number) {
    Number = number;
    button = keyObject->Get<ButtonWidget>();
    // Inactive children count too, so a label that is hidden at this moment is still found.
    text = keyObject->GetInChildren<Label>(Search::InactiveToo);
    if (!button || !text) throw InvalidOperation("the key " + keyObject->name + " needs a ButtonWidget and a text");
    idleTextColor = text->Tint();
}

void Pad::Initialize() {
    highlightObject->SetActive(false);
    // A key's digit is its position in numericButtons, so the first must be the 0 key and the
    // order matters.
    for (int number = 0; ParentalGateNumberPadButton & key : numericButtons) {
        key.Initialize(number++);
        key.button->Touched.Add(this, &Pad::OnNumber);
        key.button->GotFocus.Add(this, &Pad::Highlight);
        key.button->LostFocus.Add(this, &Pad::EndHighlight);
        key.button->MouseUp.Add(this, &Pad::EndHighlight); // all that a press hears when a call breaks it off
    }
    backspaceButton->Touched.Add(this, &Pad::OnBackspace);
}

void Pad::Dispose() {
    for (const ParentalGateNumberPadButton& key : numericButtons) {
        // A key has no button until its own Initialize has run, so a pad that was never set up can
        // be disposed of too.
        if (!key.button) continue;
        key.button->Touched.Remove(this, &Pad::OnNumber);
        key.button->GotFocus.Remove(this, &Pad::Highlight);
        key.button->LostFocus.Remove(this, &Pad::EndHighlight);
        key.button->MouseUp.Remove(this, &Pad::EndHighlight);
    }
    if (backspaceButton) backspaceButton->Touched.Remove(this, &Pad::OnBackspace);
}

void Pad::EnableAllButtons(bool value) {
    EnableNumberButtons(value);
    EnableBackspaceButton(value);
}

void Pad::EnableNumberButtons(bool value) {
    for (const ParentalGateNumberPadButton& key : numericButtons) EnableTouch(key.button, value);
}

// The button must belong to one of the keys, as the result of the search is dereferenced
// unchecked. The handlers that call this are subscribed only to such buttons.
const ParentalGateNumberPadButton& Pad::KeyOf(ButtonWidget& button) const {
    return *std::ranges::find(numericButtons, Ref(&button), &ParentalGateNumberPadButton::button);
}

void Pad::Highlight(ButtonWidget& button) {
    KeyOf(button).SetColor(highlightedNumberColor);
    Transform& marker = highlightObject->GetTransform();
    const Vector2 place = Vector2(button.GetTransform().Position()) + highlightObjectShift;
    // Only x and y follow the key; the marker keeps its own depth.
    marker.SetPosition({place.x, place.y, marker.Position().z});
    highlightObject->SetActive(true);
}

void Pad::EndHighlight(ButtonWidget& button) {
    KeyOf(button).ResetColor();
    highlightObject->SetActive(false);
}

void Pad::OnNumber(ButtonWidget& button) {
    EndHighlight(button);
    // Stored before the event, so that listeners can read the new digit from the pad.
    activeNumber = KeyOf(button).Number;
    NumberTouched(*this);
}

} // namespace Orvel::ToolKit::StandardMenus
