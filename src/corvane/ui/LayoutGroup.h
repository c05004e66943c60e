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

/// Puts the active elements right below its own into a row or column. That happens in the layout step of a frame, when
/// one of them comes, goes or changes its size, or the group itself changes. In between they may move as they like.
class LayoutGroup final : public Component {
    FIELDS(LayoutGroup, vertical, padding, spacing, alignment)
public:
    bool vertical = false; // a column, its first element on top
    Padding padding;
    float spacing = 0;
    Vector2 alignment{0, 1}; // of the whole row and of each element in it, from the lower left to the upper right

    /// Puts all back in their places in this frame's layout step, though nothing has changed.
    void MarkForRebuild() { placed.clear(); }

    /// The layout step of a frame, for all groups.
    static void ArrangeAll();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Place {
        Ref<ElementRect> element; // a new one isn't taken for a destroyed one
        Vector2 position;
        friend bool operator==(const Place&, const Place&) = default;
    };
    void Arrange();
    void FindPlaces(ElementRect& own);

    friend Roster<LayoutGroup>;
    std::size_t placeInRoster = 0;
    std::vector<Place> places, placed;
};

} // namespace Corvane
