/*
 * Lines elements up in a row or column: the first pass adds up their length, and the second places
 * them one after another. Across the line each is aligned by its own size.
 */
#include "corvane/ui/LayoutGroup.h"

namespace Corvane {

void LayoutGroup::FindPlaces(std::span<Place> places, Rect room) const {
    // Begins one gap short, as three elements of 100 with gaps of 10 take 320, not 330.
    float length = -spacing;
    for (const Place& place : places)
        length += spacing + (vertical ? place.element->Size().y : place.element->Size().x);

    float x = room.x + (room.width - length) * alignment.x;
    // The upper edge of the whole, from which a column is filled downwards.
    float top = room.y + (room.height - length) * alignment.y + length;
    for (Place& place : places) {
        Vector2 size = place.element->Size();
        if (vertical) {
            place.SetCorner({room.x + (room.width - size.x) * alignment.x, top - size.y});
            top -= size.y + spacing;
        } else {
            place.SetCorner({x, room.y + (room.height - size.y) * alignment.y});
            x += size.x + spacing;
        }
    }
}

} // namespace Corvane
