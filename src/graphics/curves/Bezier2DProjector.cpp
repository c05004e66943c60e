/*
 * Keeps the nearest place found so far on a line whose points must come in order, since each is
 * joined to the one before.
 */
#include "graphics/curves/Bezier2DProjector.h"

namespace Orvel::ToolKit::Utilities::Spline {
using namespace Corvane;

void Bezier2DProjector::Analyze(Vector2 currentPoint, float factor) {
    const bool isFirst = bestFactor < 0;
    Consider(currentPoint, factor);

    const Vector2 back = previousPoint - currentPoint;
    const float along = Dot(position - currentPoint, back), whole = Dot(back, back);
    // The first point has none before it. A repeated point makes whole 0, which fails this test
    // and so avoids dividing by 0.
    if (!isFirst && along > 0 && along < whole) {
        const float share = along / whole;
        Consider(currentPoint + back * share, (1 - share) * factor + share * previousFactor);
    }
    previousFactor = factor;
    previousPoint = currentPoint;
}

void Bezier2DProjector::Consider(Vector2 point, float factor) {
    const float squaredDistance = Dot(position - point, position - point);
    if (bestFactor < 0 || squaredDistance < bestSquaredDistance) {
        bestFactor = factor;
        bestSquaredDistance = squaredDistance;
    }
}

} // namespace Orvel::ToolKit::Utilities::Spline
