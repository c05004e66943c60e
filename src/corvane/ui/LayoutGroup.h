#pragma once
#include "corvane/ui/ElementLayout.h"

namespace Corvane {

/// A row or column. The alignment is that of the whole, and of each element in it.
class LayoutGroup final : public ElementLayout {
    FIELDS(LayoutGroup, vertical, spacing)
public:
    bool vertical = false; // a column, its first element on top
    float spacing = 0;

private:
    void FindPlaces(std::span<Place> places, Rect room) const override;
};

} // namespace Corvane
