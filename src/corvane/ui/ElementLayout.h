#pragma once
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/Roster.h"

namespace Corvane {

/// Space between the edges of an element and what is in it.
struct Padding {
    FIELDS(Padding, left, right, top, bottom)
    static constexpr FieldRange fieldRanges[] = {{"left", -100'000, 100'000},
                                                 {"right", -100'000, 100'000},
                                                 {"top", -100'000, 100'000},
                                                 {"bottom", -100'000, 100'000}};

    int left = 0, right = 0, top = 0, bottom = 0;
};

/// Puts the active elements right below its own into their places. That happens in the layout step of a frame, when one
/// of them comes, goes or changes its size, or the group itself changes. In between they may move as they like.
class ElementLayout : public Component {
    FIELDS(ElementLayout, padding, alignment)
public:
    Padding padding;
    Vector2 alignment{0, 1}; // in the room that is left, from the lower left to the upper right

    /// Puts all back in their places in this frame's layout step, though nothing has changed.
    void MarkForRebuild() { placed.clear(); }

    /// The layout step of a frame, for all groups.
    static void ArrangeAll();

protected:
    struct Place {
        Ref<ElementRect> element; // a new one isn't taken for a destroyed one
        Vector2 position;
        friend bool operator==(const Place&, const Place&) = default;

        /// Says where the element's lower left corner belongs.
        void SetCorner(Vector2 corner) { position = corner + element->Size() * element->Pivot(); }
    };
    /// Finds a corner for each, of which there is at least one; `room` is what the padding leaves.
    virtual void FindPlaces(std::span<Place> places, Rect room) const = 0;

    void OnEnable() final;
    void OnDisable() final;

private:
    void Arrange();

    friend Roster<ElementLayout>;
    std::size_t placeInRoster = 0;
    std::vector<Place> wanted, placed;
};

} // namespace Corvane
