/*
 * Cuts rectangles in two or four, and snips strips off their edges. Each cut is first turned into
 * a coordinate, then the split builds both parts around it, so together they span the original.
 * The snips reuse the splits and write what remains back into the caller's rectangle.
 */
#include "graphics/extensions/RectExtensions.h"

namespace Orvel::ToolKit::Extensions::RectExtensions {

static float CutAt(float min, float max, float where, bool absolute) {
    // Between 10 and 30, a distance of 5 cuts at 15, -5 at 25, and 0 at the lower edge.
    return absolute ? where : (where >= 0 ? min : max) + where;
}

Halves SplitX(Rect rect, float x, bool absolute) {
    const float cut = CutAt(rect.x, rect.XMax(), x, absolute);
    return {{rect.x, rect.y, cut - rect.x, rect.height}, {cut, rect.y, rect.XMax() - cut, rect.height}};
}

Halves SplitY(Rect rect, float y, bool absolute) {
    const float cut = CutAt(rect.y, rect.YMax(), y, absolute);
    return {{rect.x, rect.y, rect.width, cut - rect.y}, {rect.x, cut, rect.width, rect.YMax() - cut}};
}

std::array<Rect, 4> SplitX(Halves rects, float x, bool absolute) {
    const Halves lower = SplitX(rects.min, x, absolute), upper = SplitX(rects.max, x, absolute);
    return {lower.min, lower.max, upper.min, upper.max};
}

std::array<Rect, 4> SplitY(Halves rects, float y, bool absolute) {
    const Halves left = SplitY(rects.min, y, absolute), right = SplitY(rects.max, y, absolute);
    // The halves come in as left and right, so they are interleaved to give the same order as
    // SplitX: lower pair first.
    return {left.min, right.min, left.max, right.max};
}

static Rect TakeMin(Rect& rect, Halves halves) {
    // The halves were computed by value before this, so overwriting the rectangle can't disturb
    // them.
    rect = halves.max;
    return halves.min;
}
static Rect TakeMax(Rect& rect, Halves halves) { return TakeMin(rect, {halves.max, halves.min}); }

/// A distance from the upper edge as a coordinate. Negating it wouldn't do: 0 would then take the whole rectangle.
static float FromAbove(float min, float max, float where, bool absolute) {
    // Between 10 and 30, 5 gives 25, -5 gives 15, and 0 gives 30, which takes an empty strip.
    return absolute ? where : (where >= 0 ? max : min) - where;
}

Rect SnipXMin(Rect& rect, float x, bool absolute) { return TakeMin(rect, SplitX(rect, x, absolute)); }
Rect SnipYMin(Rect& rect, float y, bool absolute) { return TakeMin(rect, SplitY(rect, y, absolute)); }
Rect SnipXMax(Rect& rect, float x, bool absolute) {
    // The cut is a coordinate by now, hence the true: taken as a distance, 25 would be added to
    // the lower edge again.
    return TakeMax(rect, SplitX(rect, FromAbove(rect.x, rect.XMax(), x, absolute), true));
}
Rect SnipYMax(Rect& rect, float y, bool absolute) {
    return TakeMax(rect, SplitY(rect, FromAbove(rect.y, rect.YMax(), y, absolute), true));
}

} // namespace Orvel::ToolKit::Extensions::RectExtensions
