/*
 * Arranges elements in cells of one size. CountCells settles the columns and rows that the
 * alignment counts, UpperLeftOf places that block in the room, and FindPlaces turns each index
 * into a cell and a corner.
 */
#include "corvane/ui/GridLayoutGroup.h"

namespace Corvane {

// Rounds up: 7 elements at 3 per line give (7 + 2) / 3 = 3 lines.
static int LinesFor(int elements, int perLine) { return (elements + perLine - 1) / perLine; }

/// At least one, and no more than are needed.
static int CellsIn(float room, float cell, float spacing, int needed) {
    constexpr float tolerance = 0.001f; // room for exactly so many holds them
    // A step of zero or less would make the division below meaningless, so the room sets no limit.
    if (cell + spacing <= 0) return needed;
    // A line has one gap fewer than cells, hence the extra spacing: a room of 320 with cells of
    // 100 and gaps of 10 gives 330 / 110 = 3. Clamping comes before the conversion, so a huge
    // quotient can't overflow the int.
    return int(std::clamp((room + spacing + tolerance) / (cell + spacing), 1.f, float(needed)));
}

/// Those that the alignment counts: lines for which a flexible grid has no room stick out.
GridLayoutGroup::Counts GridLayoutGroup::CountCells(int elements, Vector2 room) const {
    const int fixed = std::clamp(constraintCount, 1, elements);
    Counts most{CellsIn(room.x, cellSize.x, spacing.x, elements), CellsIn(room.y, cellSize.y, spacing.y, elements)};
    if (constraint == GridConstraint::FixedColumnCount) most = {fixed, LinesFor(elements, fixed)};
    if (constraint == GridConstraint::FixedRowCount) most = {LinesFor(elements, fixed), fixed};

    // Cuts lines that stay empty: 4 elements in 3 fixed rows need 2 columns, and filled row by row
    // they take only 2 rows.
    if (startAxis == GridAxis::Horizontal) return {most.columns, std::min(most.rows, LinesFor(elements, most.columns))};
    return {std::min(most.columns, LinesFor(elements, most.rows)), most.rows};
}

Vector2 GridLayoutGroup::UpperLeftOf(Counts cells, Rect room) const {
    // Each cell brings a gap with it; the last one is taken off again.
    const Vector2 extent = Vector2(float(cells.columns), float(cells.rows)) * (cellSize + spacing) - spacing;
    return room.Min() + (room.Size() - extent) * alignment + Vector2(0, extent.y);
}

void GridLayoutGroup::Fit(ElementRect& element) const {
    constexpr Vector2 upperLeft{0, 1};
    if (element.AnchorMin() != upperLeft || element.AnchorMax() != upperLeft) element.SetAnchors(upperLeft, upperLeft);
    if (element.Size() != cellSize) element.SetSize(cellSize);
}

void GridLayoutGroup::FindPlaces(std::span<Place> places, Rect room) const {
    const int count = int(places.size());
    const bool inRows = startAxis == GridAxis::Horizontal;
    const Counts all = CountCells(count, room.Size());
    // Taking one off first makes a full last line count as full: 6 elements at 3 per line give 5 %
    // 3 + 1 = 3, and 7 give 1.
    const int perLine = inRows ? all.columns : all.rows, inLastLine = (count - 1) % perLine + 1;
    Counts last = all;
    if (AlignsLastLine()) (inRows ? last.columns : last.rows) = inLastLine;

    for (int i = 0; i < count; ++i) {
        int column = i % perLine, row = i / perLine;
        if (!inRows) std::swap(column, row);
        if (startCorner == GridCorner::UpperRight || startCorner == GridCorner::LowerRight)
            column = all.columns - 1 - column;
        // A line beyond the counted ones gets a negative row here and so sticks out at the top:
        // with 2 rows counted, row 2 becomes -1.
        if (startCorner == GridCorner::LowerLeft || startCorner == GridCorner::LowerRight) row = all.rows - 1 - row;

        const Vector2 origin = UpperLeftOf(i < count - inLastLine ? all : last, room);
        Place& place = places[std::size_t(i)];
        // Has to come before SetCorner, which reckons with the element's size.
        Fit(*place.element);
        // Rows count downwards while y grows upwards; the cell's height leads from its upper to
        // its lower corner.
        place.SetCorner(origin + Vector2(float(column), -float(row)) * (cellSize + spacing) - Vector2(0, cellSize.y));
    }
}

} // namespace Corvane
