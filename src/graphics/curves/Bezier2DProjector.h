#pragma once
#include "corvane/math/Vector.h"

#include <limits>

namespace Orvel::ToolKit::Utilities::Spline {

/// Finds the place nearest to a position on a line that it is shown point by point.
class Bezier2DProjector {
public:
    explicit Bezier2DProjector(Corvane::Vector2 position) : position(position) {}

    /// Looks at the next point, and at the straight way to it from the one before.
    void Analyze(Corvane::Vector2 currentPoint, float factor);
    /// Before the first point they are -1 and infinite.
    float BestFactor() const { return bestFactor; }
    float BestDistance() const { return std::sqrt(bestSquaredDistance); }

private:
    void Consider(Corvane::Vector2 point, float factor);

    Corvane::Vector2 position, previousPoint;
    float bestFactor = -1, previousFactor = -1;
    float bestSquaredDistance = std::numeric_limits<float>::infinity();
};

} // namespace Orvel::ToolKit::Utilities::Spline
