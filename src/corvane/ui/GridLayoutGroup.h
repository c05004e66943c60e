#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/ui/ElementLayout.h"

namespace Corvane {

enum class GridConstraint {
    Flexible, // a line takes as many cells as there is room for
    FixedColumnCount,
    FixedRowCount,
};
enum class GridCorner { UpperLeft, UpperRight, LowerLeft, LowerRight };
enum class GridAxis { Horizontal, Vertical };
ENUM_NAMES(GridConstraint, Flexible, FixedColumnCount, FixedRowCount)
ENUM_NAMES(GridCorner, UpperLeft, UpperRight, LowerLeft, LowerRight)
ENUM_NAMES(GridAxis, Horizontal, Vertical)

/// Cells of one size, filled line by line. It gives each element that size, and ties it to its own upper left corner.
class GridLayoutGroup : public ElementLayout {
    FIELDS(GridLayoutGroup, cellSize, spacing, constraint, constraintCount, startCorner, startAxis)
public:
    static constexpr FieldRange fieldRanges[] = {{"cellSize", 0, 100'000}, {"constraintCount", 1, 100'000}};

    Vector2 cellSize{100, 100}, spacing;
    GridConstraint constraint = GridConstraint::Flexible;
    int constraintCount = 2;
    GridCorner startCorner = GridCorner::UpperLeft;
    GridAxis startAxis = GridAxis::Horizontal; // along which its lines run

protected:
    /// Whether a last line that isn't full is aligned by its own length, and not like the others.
    virtual bool AlignsLastLine() const { return false; }

private:
    struct Counts {
        int columns, rows;
    };
    void FindPlaces(std::span<Place> places, Rect room) const final;
    Counts CountCells(int elements, Vector2 room) const;
    Vector2 UpperLeftOf(Counts cells, Rect room) const;
    void Fit(ElementRect& element) const;
};

} // namespace Corvane
