#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/math/Rect.h"

#include <functional>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace Orvel::ToolKit::Utilities::Spline {

/// A cubic Bezier curve from `Point0` to `Point3`. A factor names a place on it: 0 the start, 1 the end.
struct Bezier2D {
    using Vector2 = Corvane::Vector2;

    Vector2 Point0, Point1, Point2, Point3;

    Bezier2D() = default;
    /// A point, a straight line and a quadratic curve become the cubic curve of the same shape.
    explicit Bezier2D(Vector2 point);
    Bezier2D(Vector2 point0, Vector2 point1);
    Bezier2D(Vector2 point0, Vector2 point1, Vector2 point2);
    Bezier2D(Vector2 point0, Vector2 point1, Vector2 point2, Vector2 point3);
    /// From `degree` + 1 points of a closed line, beginning at `index`. Throws OutOfRange for an index outside the line
    /// and a degree outside 0 to 3.
    Bezier2D(std::span<const Vector2> points, int index, int degree);

    /// Curves, each beginning where the last has ended, that pass every point within `error`; none for fewer than two
    /// points. Allow clearly more than the line wobbles, or the curves may swing far out between its points.
    static std::vector<Bezier2D> Fit(std::span<const Vector2> polyline, float error);

    friend bool operator==(const Bezier2D&, const Bezier2D&) = default;
    /// One of the four points; throws OutOfRange for any other.
    Vector2& operator[](int index);
    Vector2 operator[](int index) const { return const_cast<Bezier2D&>(*this)[index]; }

    /// From each end to its control point.
    Vector2 Tangent1() const { return Point1 - Point0; }
    Vector2 Tangent2() const { return Point2 - Point3; }
    void SetTangent1(Vector2 tangent) { Point1 = Point0 + tangent; }
    void SetTangent2(Vector2 tangent) { Point2 = Point3 + tangent; }
    /// Around the four points, and so around the curve, though not tightly.
    Corvane::Rect Bounds() const;

    /// Goes on beyond both ends.
    Vector2 Evaluate(float factor) const;
    /// What lies before a factor and what after it. At an end or beyond it, one of them is a point.
    std::pair<Bezier2D, Bezier2D> Split(float factor) const;
    /// Estimated from so many pieces.
    float ArcLength(int resolution) const;

    /// Gets a point of the curve, its factor, and the length of the way up to it.
    using PointCallback = std::function<void(Vector2 point, float factor, float length)>;
    /// Reports points from the start to the end, halving each piece until it is flat within `tolerance` and, with
    /// `subdivide`, no longer than that; but 20 times at most. Tolerance 0 stands for 0.25 % of the length.
    void Linearize(const PointCallback& callback, float tolerance = 0, bool subdivide = false) const;

    struct Projection {
        float factor, distance;
    };
    /// The place nearest to a position, searched along so many even steps or, without any, along `Linearize`.
    Projection Project(Vector2 position, float tolerance = 0, int subdivisions = 0) const;

    void Move(Vector2 delta) { *this = *this + delta; }
    void Move(float x, float y) { Move({x, y}); }
    void Scale(Vector2 scale) { *this = *this * scale; }
    void Scale(float x, float y) { Scale({x, y}); }
    void Transform(const Corvane::Matrix& matrix) { *this = matrix * *this; }
    friend Bezier2D operator+(const Bezier2D& curve, Vector2 offset);
    friend Bezier2D operator*(const Bezier2D& curve, Vector2 scale);
    friend Bezier2D operator*(const Corvane::Matrix& matrix, const Bezier2D& curve);

    std::string ToString() const;
};

} // namespace Orvel::ToolKit::Utilities::Spline
