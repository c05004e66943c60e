#include "graphics/curves/Besier2DFitter.h"

#include "corvane/math/Interpolate.h"

#include <algorithm>
#include <array>
#include <limits>

namespace Orvel::ToolKit::Utilities::Spline::Besier2DFitter {
using namespace Corvane;

namespace {

constexpr int maxRefinements = 4;
constexpr std::size_t maxPointsCutAnywhere = 10'000;

/// Two or more points, and the directions in which a curve has to lead into them from both ends.
struct Stretch {
    std::span<const Vector2> points;
    Vector2 tangent1, tangent2;

    float Chord() const { return Distance(points.front(), points.back()); }
    Bezier2D Curve(float reach1, float reach2) const {
        return {points.front(), points.front() + tangent1 * reach1, points.back() + tangent2 * reach2, points.back()};
    }
    Bezier2D PlainCurve() const { return Curve(Chord() / 3, Chord() / 3); }
};

/// A curve for a stretch, and the inner point that it misses most.
struct Attempt {
    Bezier2D curve;
    float squaredError = 0;
    std::size_t worst = 0;
};

Vector2 Direction(Vector2 from, Vector2 to) { return Normalized(to - from); }

/// A curve of any degree, held at its ends.
template<std::size_t count> Vector2 PointAt(std::array<Vector2, count> points, float factor) {
    const float t = Clamp01(factor);
    for (std::size_t left = count - 1; left > 0; --left)
        for (std::size_t i = 0; i < left; ++i) points[i] = points[i] * (1 - t) + points[i + 1] * t;
    return points[0];
}

std::array<Vector2, 4> PointsOf(const Bezier2D& c) { return {c.Point0, c.Point1, c.Point2, c.Point3}; }

/// Gives each point its share of the way as its factor; false when there is no way to share.
bool SpreadByLength(std::span<const Vector2> points, std::vector<float>& factors) {
    factors.assign(points.size(), 0);
    for (std::size_t i = 1; i < points.size(); ++i) factors[i] = factors[i - 1] + Distance(points[i - 1], points[i]);
    const float length = factors.back();
    if (length == 0) return false;
    for (float& factor : factors) factor /= length;
    return true;
}

/// One step of Newton's method for each factor, towards the place nearest to its point.
void Refine(std::span<const Vector2> points, const Bezier2D& curve, std::span<float> factors) {
    const std::array q = PointsOf(curve);
    const std::array speeds{3 * (q[1] - q[0]), 3 * (q[2] - q[1]), 3 * (q[3] - q[2])};
    const std::array bends{2 * (speeds[1] - speeds[0]), 2 * (speeds[2] - speeds[1])};
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vector2 miss = PointAt(q, factors[i]) - points[i], speed = PointAt(speeds, factors[i]);
        const float slope = Dot(speed, speed) + Dot(miss, PointAt(bends, factors[i]));
        if (slope != 0) factors[i] -= Dot(miss, speed) / slope;
    }
}

Bezier2D LeastSquares(const Stretch& stretch, std::span<const float> factors) {
    const std::span points = stretch.points;
    const float weight = 1 / std::sqrt(float(points.size()));
    float c11 = 0, c12 = 0, c22 = 0, x1 = 0, x2 = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float t = factors[i], s = 1 - t;
        const float b0 = s * s * s, b1 = 3 * t * s * s, b2 = 3 * t * t * s, b3 = t * t * t;
        const Vector2 a1 = stretch.tangent1 * b1 * weight, a2 = stretch.tangent2 * b2 * weight;
        const Vector2 rest = weight * (points[i] - ((b0 + b1) * points.front() + (b2 + b3) * points.back()));
        c11 += Dot(a1, a1);
        c12 += Dot(a1, a2);
        c22 += Dot(a2, a2);
        x1 += Dot(a1, rest);
        x2 += Dot(a2, rest);
    }
    const float largest = std::max({1.0f, c11, std::abs(c12), c22, std::abs(x1), std::abs(x2)});
    for (float* sum : {&c11, &c12, &c22, &x1, &x2}) *sum /= largest;

    const float determinant = c11 * c22 - c12 * c12;
    if (determinant == 0) return stretch.PlainCurve();
    const float reach1 = (x1 * c22 - x2 * c12) / determinant, reach2 = (x2 * c11 - x1 * c12) / determinant;
    const float shortest = stretch.Chord() * 1e-6f;
    return reach1 < shortest || reach2 < shortest ? stretch.PlainCurve() : stretch.Curve(reach1, reach2);
}

Attempt Try(const Stretch& stretch, std::span<const float> factors) {
    Attempt attempt{LeastSquares(stretch, factors)};
    for (std::size_t i = 1; i + 1 < factors.size(); ++i) {
        const Vector2 miss = PointAt(PointsOf(attempt.curve), factors[i]) - stretch.points[i];
        const float squaredError = Dot(miss, miss);
        // An infinite point, or one that isn't a number, spoils the curve of its whole stretch. Halving the stretch
        // gets the good points away from it in the fewest steps.
        if (!std::isfinite(squaredError))
            return {attempt.curve, std::numeric_limits<float>::infinity(), factors.size() / 2};
        if (squaredError >= attempt.squaredError) attempt = {attempt.curve, squaredError, i};
    }
    return attempt;
}

/// Only an attempt that comes near is worth refining.
Attempt TryHard(const Stretch& stretch, std::span<float> factors, float allowed) {
    Attempt attempt = Try(stretch, factors);
    if (attempt.squaredError >= allowed * allowed) return attempt;
    for (int i = 0; i < maxRefinements && attempt.squaredError >= allowed; ++i) {
        Refine(stretch.points, attempt.curve, factors);
        attempt = Try(stretch, factors);
    }
    return attempt;
}

/// The worst point of a spiral is always near an end, and peeling off turn after turn takes quadratic time.
std::size_t PlaceToCut(std::size_t worst, std::size_t count) {
    return count <= maxPointsCutAnywhere ? worst : std::clamp(worst, count / 4, count - count / 4);
}

void Append(std::vector<Bezier2D>& curves, const Bezier2D& curve) {
    const bool goesOnResting = !curves.empty() && curves.back() == curve && curve == Bezier2D(curve.Point0);
    if (!goesOnResting) curves.push_back(curve);
}

} // namespace

std::vector<Bezier2D> Fit(std::span<const Vector2> polyline, float error) {
    if (polyline.size() < 2) return {};
    const float allowed = error * error;
    std::vector<Bezier2D> curves;
    std::vector<float> factors;
    // A list in place of recursion, which could go as deep as the line is long.
    std::vector<Stretch> waiting{
        {polyline, Direction(polyline[0], polyline[1]), Direction(polyline.back(), polyline[polyline.size() - 2])}};
    while (!waiting.empty()) {
        const Stretch stretch = waiting.back();
        waiting.pop_back();
        const std::span points = stretch.points;
        if (points.size() == 2 || !SpreadByLength(points, factors)) {
            Append(curves, stretch.PlainCurve());
            continue;
        }
        const auto [curve, squaredError, worst] = TryHard(stretch, factors, allowed);
        if (squaredError < allowed) {
            Append(curves, curve);
            continue;
        }
        const std::size_t cut = PlaceToCut(worst, points.size());
        const Vector2 backwards = Direction(points[cut + 1], points[cut - 1]);
        waiting.push_back({points.subspan(cut), -backwards, stretch.tangent2});
        waiting.push_back({points.first(cut + 1), stretch.tangent1, backwards});
    }
    return curves;
}

} // namespace Orvel::ToolKit::Utilities::Spline::Besier2DFitter
