#pragma once
#include "corvane/text/Label.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// The key of one digit.
class ParentalGateNumberPadButton {
    FIELDS(ParentalGateNumberPadButton, keyObject)
public:
    Corvane::Ref<Corvane::SceneObject> keyObject; // has a ButtonWidget, and a text on it or below it

    // From Initialize on:
    Corvane::Ref<ButtonWidget> button;
    int Number = 0;

    /// Throws for a key that lacks its widget or its text.
    void Initialize(int number);
    void SetColor(Corvane::Color color) const { text->Tint() = color; }
    void ResetColor() const { SetColor(idleTextColor); }

private:
    Corvane::Ref<Corvane::Label> text;
    Corvane::Color idleTextColor;
};
using ParentalGateNumberPadButtonCanvasUI = ParentalGateNumberPadButton;

/// Ten keys for the digits and one that takes the last back. A digit is marked while it is pressed.
class ParentalGateNumberPadBase : public Corvane::Component {
    FIELDS(ParentalGateNumberPadBase, numericButtons, backspaceButton, highlightObject, highlightObjectShift,
           highlightedNumberColor)
public:
    std::vector<ParentalGateNumberPadButton> numericButtons; // from 0 to 9
    Corvane::Ref<ButtonWidget> backspaceButton;
    Corvane::Ref<Corvane::SceneObject> highlightObject;            // the marker
    Corvane::Vector2 highlightObjectShift{0.02279663f, 7.347908f}; // from the key, in the world
    Corvane::Color highlightedNumberColor;

    Corvane::Event<ParentalGateNumberPadBase&> NumberTouched, BackspaceTouched;
    /// The digit that was touched last; -1 before the first.
    int ActiveNumber() const { return activeNumber; }

    /// It hears its keys from here on, until Dispose.
    void Initialize();
    void Dispose();

    void EnableAllButtons(bool value);
    void EnableNumberButtons(bool value);
    void EnableBackspaceButton(bool value) { EnableTouch(backspaceButton, value); }

private:
    const ParentalGateNumberPadButton& KeyOf(ButtonWidget& button) const;
    void Highlight(ButtonWidget& button);
    void EndHighlight(ButtonWidget& button);
    void OnNumber(ButtonWidget& button);
    void OnBackspace(ButtonWidget&) { BackspaceTouched(*this); }

    int activeNumber = -1;
};

class ParentalGateNumberPad final : public ParentalGateNumberPadBase {
    FIELDS(ParentalGateNumberPad)
};
class ParentalGateNumberPadCanvasUI final : public ParentalGateNumberPadBase {
    FIELDS(ParentalGateNumberPadCanvasUI)
};

} // namespace Orvel::ToolKit::StandardMenus
