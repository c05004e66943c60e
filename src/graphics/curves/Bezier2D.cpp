/*
 * Builds, measures, cuts and searches a cubic curve that is held as nothing but its four points.
 * The shorter constructors raise simpler shapes to that form. Split carries the measuring:
 * ArcLength cuts even pieces off with it, and Linearize halves with it until the pieces are flat.
 * Project feeds points from Linearize or Evaluate, in rising order of their factor, to a
 * Bezier2DProjector, which keeps the nearest place.
 */
#include "graphics/curves/Bezier2D.h"

#include "corvane/core/Error.h"
#include "corvane/system/Format.h"
#include "graphics/curves/Besier2DFitter.h"
#include "graphics/curves/Bezier2DProjector.h"

namespace Orvel::ToolKit::Utilities::Spline {
using namespace Corvane;

namespace {

constexpr float oneThird = 1.0f / 3, twoThirds = 2.0f / 3;
constexpr float defaultToleranceOfLength = 0.0025f;
constexpr int maxHalvings = 20; // floats can't meet every tolerance

Bezier2D OfDegree(std::span<const Vector2> points, int index, int degree) {
    if (degree < 0 || degree > 3) throw OutOfRange("degree");
    if (index < 0 || index >= std::ssize(points)) throw OutOfRange("index");
    // Wraps past the last point: of 4 points, index 3 with degree 1 gives the line from point 3 to
    // point 0. The check of the index has ruled out an empty line, so the modulo can't divide by
    // 0.
    auto at = [&](std::size_t step) { return points[(std::size_t(index) + step) % points.size()]; };
    switch (degree) {
    case 0: return Bezier2D(at(0));
    case 1: return {at(0), at(1)};
    case 2: return {at(0), at(1), at(2)};
    default: return {at(0), at(1), at(2), at(3)};
    }
}

// The curve's length lies between these two.
float Chord(const Bezier2D& curve) { return Distance(curve.Point0, curve.Point3); }
float Polygon(const Bezier2D& curve) {
    return Length(curve.Tangent1()) + Distance(curve.Point1, curve.Point2) + Length(curve.Tangent2());
}
float EstimatedLength(const Bezier2D& curve) { return (Chord(curve) + Polygon(curve)) / 2; }

struct Linearizer {
    const Bezier2D::PointCallback& callback;
    float tolerance;
    bool subdivide;
    float length = 0;

    /// Reports the points inside a piece, and adds it to the length.
    void Follow(const Bezier2D& piece, float from, float to, int halvingsLeft) {
        const float chord = Chord(piece);
        // The curve is at most as much longer than the chord as the polygon is, so a small gap
        // means a flat piece. With a tolerance of 1, a chord of 3 and a polygon of 5 are halved.
        const bool isTooCoarse = (subdivide && chord > tolerance) || Polygon(piece) - chord > tolerance;
        if (!isTooCoarse || halvingsLeft == 0) {
            length += chord;
            return;
        }
        const auto [before, after] = piece.Split(0.5f);
        const float middle = (from + to) / 2;
        Follow(before, from, middle, halvingsLeft - 1);
        // The order matters: between the two halves, length has taken in everything before the
        // middle and nothing after it.
        callback(after.Point0, middle, length);
        Follow(after, middle, to, halvingsLeft - 1);
    }
};

} // namespace

Bezier2D::Bezier2D(Vector2 point) : Bezier2D(point, point, point, point) {}

// Control points at the thirds make the curve advance evenly with the factor: from 0 to 3 they are
// 1 and 2, and factor 0.5 gives 1.5.
Bezier2D::Bezier2D(Vector2 point0, Vector2 point1)
    : Bezier2D(point0, point0 + (point1 - point0) * oneThird, point0 + (point1 - point0) * twoThirds, point1) {}

// Raises the degree but keeps the shape: points 0, 3 and 6 become 0, 2, 4 and 6.
Bezier2D::Bezier2D(Vector2 point0, Vector2 point1, Vector2 point2)
    : Bezier2D(point0, point0 + (point1 - point0) * twoThirds, point2 + (point1 - point2) * twoThirds, point2) {}

Bezier2D::Bezier2D(Vector2 point0, Vector2 point1, Vector2 point2, Vector2 point3)
    : Point0(point0),
      Point1(point1),
      Point2(point2),
      Point3(point3) {}

Bezier2D::Bezier2D(std::span<const Vector2> points, int index, int degree)
    : Bezier2D(OfDegree(points, index, degree)) {}

std::vector<Bezier2D> Bezier2D::Fit(std::span<const Vector2> polyline, float error) {
    return Besier2DFitter::Fit(polyline, error);
}

Vector2& Bezier2D::operator[](int index) {
    switch (index) {
    case 0: return Point0;
    case 1: return Point1;
    case 2: return Point2;
    case 3: return Point3;
    default: throw OutOfRange(Format("Invalid index: {0}", index));
    }
}

Rect Bezier2D::Bounds() const {
    const auto [left, right] = std::minmax({Point0.x, Point1.x, Point2.x, Point3.x});
    const auto [bottom, top] = std::minmax({Point0.y, Point1.y, Point2.y, Point3.y});
    return Rect::Between({left, bottom}, {right, top});
}

Vector2 Bezier2D::Evaluate(float factor) const {
    const float t = factor, s = 1 - factor;
    return s * s * s * Point0 + 3 * t * s * s * Point1 + 3 * t * t * s * Point2 + t * t * t * Point3;
}

std::pair<Bezier2D, Bezier2D> Bezier2D::Split(float factor) const {
    if (factor <= 0) return {Bezier2D(Point0), *this};
    if (factor >= 1) return {*this, Bezier2D(Point3)};
    auto between = [factor](Vector2 a, Vector2 b) { return a * (1 - factor) + b * factor; };
    // De Casteljau's way: blending neighbours three times ends at the point of the curve itself.
    // The blends on the way are the control points of both parts, which share the cut exactly.
    const Vector2 p01 = between(Point0, Point1), p12 = between(Point1, Point2), p23 = between(Point2, Point3);
    const Vector2 p012 = between(p01, p12), p123 = between(p12, p23);
    const Vector2 cut = between(p012, p123);
    return {{Point0, p01, p012, cut}, {cut, p123, p23, Point3}};
}

float Bezier2D::ArcLength(int resolution) const {
    Bezier2D rest = *this;
    float length = 0;
    for (; resolution > 1; --resolution) {
        // Cuts off the last of the remaining pieces. For 3 of them, cuts at 2/3 and then at 1/2 of
        // the rest leave three pieces that each span a third of the factor.
        const auto [before, piece] = rest.Split(1 - 1 / float(resolution));
        length += EstimatedLength(piece);
        rest = before;
    }
    return length + EstimatedLength(rest);
}

void Bezier2D::Linearize(const PointCallback& callback, float tolerance, bool subdivide) const {
    // A curve shrunk to one point gets a tolerance of about 0, yet isn't halved, as its chord and
    // polygon are both 0.
    if (tolerance <= 0) tolerance = ArcLength(3) * defaultToleranceOfLength;
    Linearizer linearizer{callback, tolerance, subdivide};
    callback(Point0, 0, 0);
    linearizer.Follow(*this, 0, 1, maxHalvings);
    callback(Point3, 1, linearizer.length);
}

Bezier2D::Projection Bezier2D::Project(Vector2 position, float tolerance, int subdivisions) const {
    Bezier2DProjector projector(position);
    if (subdivisions <= 0) {
        Linearize([&](Vector2 point, float factor, float) { projector.Analyze(point, factor); }, tolerance);
    } else {
        // The counter is wider than int so that it can pass the largest possible subdivisions. A
        // value of 4 gives 5 points, at 0, 0.25 and so on to 1.
        for (std::int64_t i = 0; i <= subdivisions; ++i) {
            const float factor = float(i) * (1 / float(subdivisions));
            projector.Analyze(Evaluate(factor), factor);
        }
    }
    return {projector.BestFactor(), projector.BestDistance()};
}

Bezier2D operator+(const Bezier2D& curve, Vector2 offset) {
    return {curve.Point0 + offset, curve.Point1 + offset, curve.Point2 + offset, curve.Point3 + offset};
}

Bezier2D operator*(const Bezier2D& curve, Vector2 scale) {
    return {curve.Point0 * scale, curve.Point1 * scale, curve.Point2 * scale, curve.Point3 * scale};
}

Bezier2D operator*(const Matrix& matrix, const Bezier2D& curve) {
    auto moved = [&](Vector2 point) -> Vector2 { return matrix.Point(point); };
    return {moved(curve.Point0), moved(curve.Point1), moved(curve.Point2), moved(curve.Point3)};
}

std::string Bezier2D::ToString() const {
    auto text = [](Vector2 point) { return Format("({0:F2}, {1:F2})", point.x, point.y); };
    return Format("Bezier2D({0}, {1}, {2}, {3})", text(Point0), text(Point1), text(Point2), text(Point3));
}

} // namespace Orvel::ToolKit::Utilities::Spline
