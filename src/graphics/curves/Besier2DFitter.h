#pragma once
#include "graphics/curves/Bezier2D.h"

namespace Orvel::ToolKit::Utilities::Spline::Besier2DFitter {

/// What `Bezier2D::Fit` gives, by Schneider's method: the curve with the least squared error, or else the same for
/// both sides of the point that it misses most. More than 10,000 points are cut in their middle half.
std::vector<Bezier2D> Fit(std::span<const Corvane::Vector2> polyline, float error);

} // namespace Orvel::ToolKit::Utilities::Spline::Besier2DFitter
