#pragma once
#include "corvane/core/Sequence.h"

namespace Orvel::ToolKit::Utilities::Spline {

/// Goes along a line segment by segment. Each leads from `Point1` to `Point2`; `Point0` comes before it and `Point3`
/// after it, and where the line ends, its end stands in for them.
template<class T> class CurveSegmentIterator {
public:
    T Point0{}, Point1{}, Point2{}, Point3{};

    explicit CurveSegmentIterator(const Corvane::Sequence<T>& points) : source(points.begin()) {}
    /// Over the points that are left of a walk.
    explicit CurveSegmentIterator(Corvane::Sequence<T>::Iterator points) : source(std::move(points)) {}

    /// Goes to the next segment, at first to the first; false when there is none.
    bool MoveNext() {
        if (nextSegment) {
            Shift();
        } else {
            if (!Take(Point1)) return false;
            Point0 = Point2 = Point3 = Point1;
            if (!Take(Point2)) return false;
            Point3 = Point2;
        }
        nextSegment = Take(Point3);
        return true;
    }

private:
    void Shift() { Point0 = std::exchange(Point1, std::exchange(Point2, Point3)); }
    bool Take(T& point) {
        if (source == std::default_sentinel) return false;
        point = *source;
        ++source;
        return true;
    }

    Corvane::Sequence<T>::Iterator source;
    bool nextSegment = false;
};

} // namespace Orvel::ToolKit::Utilities::Spline
