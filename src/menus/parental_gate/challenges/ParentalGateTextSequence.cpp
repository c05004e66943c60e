/*
 * Fills and empties the places like a stack, with one number that is both the count of filled
 * places and the index of the next free one.
 */
#include "menus/parental_gate/challenges/ParentalGateTextSequence.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ParentalGateTextWithPlaceholder::Show(std::string shown, bool isFilled) const {
    text->SetText(std::move(shown));
    dynamic_cast<Component&>(*text).Owner().SetActive(isFilled);
    if (placeholderObject) placeholderObject->SetActive(!isFilled);
}

void ParentalGateTextSequence::Add(std::string text) {
    if (filled < TextPlaces.size()) TextPlaces[filled++].Activate(std::move(text));
}

void ParentalGateTextSequence::RemoveLastAdded() {
    if (filled > 0) TextPlaces[--filled].Deactivate();
}

// Goes through all places, not just the filled ones, so it also resets whatever state they had at
// the start.
void ParentalGateTextSequence::Clear() {
    for (const ParentalGateTextWithPlaceholder& place : TextPlaces) place.Deactivate();
    filled = 0;
}

} // namespace Orvel::ToolKit::StandardMenus
