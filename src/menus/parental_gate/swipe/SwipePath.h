#pragma once
#include "corvane/math/Vector.h"

#include <span>
#include <vector>

namespace Orvel::ToolKit::StandardMenus {

/// A flat line that a knob slides along. A place on it is its progress: the part of its length from the start to there.
/// One without a length has a single point, at which the progress stays 0.
class SwipePath {
public:
    struct Point {
        Corvane::Vector2 place;
        float progress = 0;
    };

    SwipePath() = default;
    /// Through the corners, and back to the first if it is a loop, in steps of `resolution` at most. It has no length
    /// unless that is above 0.
    SwipePath(std::span<const Corvane::Vector3> corners, bool loop, float resolution);

    /// Never empty.
    const std::vector<Point>& Points() const { return points; }
    /// How many of them a line needs to reach this progress.
    std::size_t CountUpTo(float progress) const { return std::size_t(SegmentAt(progress).end) + 1; }
    Corvane::Vector2 PlaceAt(float progress) const;

    /// Where a knob at `progress` comes to when it is pulled to `target`. It slides as long as that brings it nearer,
    /// and never jumps to another part of the line. How far the target lies beside the line counts up to `radius`.
    Point Slide(float progress, Corvane::Vector2 target, float radius) const;

private:
    struct Segment {
        int start, end;
    };
    void Extend(Corvane::Vector2 corner, float resolution);
    void Measure();
    Segment SegmentAt(float progress) const;
    /// Where the foot of a point lies: 0 at the segment's start, 1 at its end.
    float Project(Corvane::Vector2 point, Segment segment) const;
    Point Along(Segment segment, float t) const;

    std::vector<Point> points{Point()};
};

} // namespace Orvel::ToolKit::StandardMenus
