/*
 * Cuts a line of corners into short segments and finds places on it. The constructor gathers the
 * points, and Measure then turns their distances into shares of the whole length. After that,
 * SegmentAt finds the segment for a progress and Along gives a place on it. Slide combines the two
 * to move a knob towards a target.
 */
#include "menus/parental_gate/swipe/SwipePath.h"

#include "corvane/math/Interpolate.h"
#include "foundation/collections/CollectionExtensions.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

constexpr float MostStepsToACorner = 10'000; // more than a screen has pixels

SwipePath::SwipePath(std::span<const Vector3> corners, bool loop, float resolution) {
    if (corners.empty()) return;
    points.front().place = corners.front();
    // Written this way round, the test turns away NaN as well.
    if (!(resolution > 0)) return;

    for (Vector2 corner : corners.subspan(1)) Extend(corner, resolution);
    const Vector2 end = loop ? corners.front() : corners.back();
    Extend(end, resolution);
    // Extend leaves out a corner that is too near, so the end is added here if it was skipped.
    if (points.back().place != end) points.push_back({end});
    Measure();
}

void SwipePath::Extend(Vector2 corner, float resolution) {
    const Vector2 anchor = points.back().place;
    const float distance = Distance(anchor, corner);
    // A skipped corner adds no point, and the next one is measured from the same anchor.
    if (!(distance >= resolution / 2)) return;
    // A distance of 2.5 at a resolution of 1 makes 3 steps. The limit also keeps a huge distance
    // within the range of int.
    const int steps = int(std::min(MostStepsToACorner, std::ceil(distance / resolution)));
    for (int i = 1; i < steps; ++i) points.push_back({LerpUnclamped(anchor, corner, float(i) / float(steps))});
    points.push_back({corner});
}

void SwipePath::Measure() {
    // Running sums first: stretches of 3 and 1 give 0, 3 and 4, which become 0, 0.75 and 1.
    for (std::size_t i = 1; i < points.size(); ++i)
        points[i].progress = points[i - 1].progress + Distance(points[i - 1].place, points[i].place);
    const float length = points.back().progress;
    // Zero, infinite and NaN lengths can't be divided by, so only the first point stays, at
    // progress 0.
    if (!std::isnormal(length)) return points.resize(1);
    for (Point& point : points) point.progress /= length;
}

SwipePath::Segment SwipePath::SegmentAt(float progress) const {
    const int last = int(points.size()) - 1;
    const int index = InsertionSearch(points, progress, [](float key, const Point& at) { return key - at.progress; });
    // Progress 0 belongs to the segment from 0 to 1. A single point gives 0 and 0, so both indexes
    // exist in every case.
    const int end = std::min(std::max(index, 1), last);
    return {std::max(end - 1, 0), end};
}

float SwipePath::Project(Vector2 point, Segment segment) const {
    const Vector2 start = points[segment.start].place, line = points[segment.end].place - start;
    const float square = Dot(line, line);
    return std::isnormal(square) ? Dot(point - start, line) / square : 0;
}

SwipePath::Point SwipePath::Along(Segment segment, float t) const {
    const Point &start = points[segment.start], &end = points[segment.end];
    return {LerpUnclamped(start.place, end.place, t), std::lerp(start.progress, end.progress, t)}; // exactly 1 at last
}

Vector2 SwipePath::PlaceAt(float progress) const {
    const Segment segment = SegmentAt(progress);
    const float from = points[segment.start].progress, span = points[segment.end].progress - from;
    return Along(segment, span > 0 ? Clamp01((progress - from) / span) : 0).place;
}

SwipePath::Point SwipePath::Slide(float progress, Vector2 target, float radius) const {
    const Segment present = SegmentAt(progress);
    const float t = Project(target, present);
    if (t >= 0 && t <= 1) return Along(present, t);

    const Vector2 foot = Along(present, t).place;
    // A target 5 beside the line with a radius of 2 is moved to 2 beside it, on the same side.
    if (const float aside = Distance(target, foot); aside > radius) target = foot + (target - foot) * (radius / aside);
    const int nearest =
        FindMinimum(points, present.start, [&](const Point& at) { return Distance(at.place, target); }).index;
    // Picks the segment on the far side of the nearest point, so the knob can pass a corner. From
    // segment 4 to 5, nearest 5 leads to 5 to 6, nearest 4 to 3 to 4, and nearest 7 to 6 to 7.
    const Segment next = nearest < present.start || nearest == present.end
                             ? Segment{nearest, std::min(nearest + 1, int(points.size()) - 1)}
                             : Segment{std::max(nearest - 1, 0), nearest};
    return Along(next, Clamp01(Project(target, next)));
}

} // namespace Orvel::ToolKit::StandardMenus
