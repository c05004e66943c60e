#pragma once
#include "corvane/scene/SceneObject.h"
#include "corvane/text/Label.h"

namespace Orvel::ToolKit::StandardMenus {

/// The place of one digit: it shows either a text or, if it has one, the marker of an empty place.
struct ParentalGateTextWithPlaceholder {
    FIELDS(ParentalGateTextWithPlaceholder, text, placeholderObject)
    Corvane::Ref<Corvane::Label> text; // on an object of its own, which is switched off and on
    Corvane::Ref<Corvane::SceneObject> placeholderObject;

    void Activate(std::string shown) const { Show(std::move(shown), true); }
    void Deactivate() const { Show("", false); }

private:
    void Show(std::string shown, bool isFilled) const;
};
using ParentalGateTextWithPlaceholderCanvasUI = ParentalGateTextWithPlaceholder;

/// A row of places that fill from the first on.
class ParentalGateTextSequence {
    FIELDS(ParentalGateTextSequence, TextPlaces)
public:
    std::vector<ParentalGateTextWithPlaceholder> TextPlaces;

    /// Does nothing when all are filled.
    void Add(std::string text);
    /// Does nothing when all are empty.
    void RemoveLastAdded();
    void Clear();

private:
    std::size_t filled = 0;
};
using ParentalGateTextSequenceCanvasUI = ParentalGateTextSequence;

} // namespace Orvel::ToolKit::StandardMenus
