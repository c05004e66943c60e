#pragma once
#include "corvane/math/Rect.h"

namespace Orvel::ToolKit::Utilities::Math::MathUtils {

using Corvane::Vector2, Corvane::Vector3, Corvane::Vector4;

float DistanceToSegment(Vector3 start, Vector3 end, Vector3 point);
/// Whether two segments have a point in common, be it only an end.
bool LinesIntersect(Vector2 start1, Vector2 end1, Vector2 start2, Vector2 end2);
/// Where the endless lines through two segments cross; for parallel ones the result is not finite.
Vector2 LineLineIntersection(Vector2 start1, Vector2 end1, Vector2 start2, Vector2 end2);

/// Spreads a value, held between 0 and 1, over four channels so that it survives their being stored as bytes.
Vector4 EncodeFloatRgba(float value);
float DecodeFloatRgba(Vector4 rgba);

/// Where one of the two is not a number, the other.
inline float NanMin(float a, float b) { return std::fmin(a, b); }
inline float NanMax(float a, float b) { return std::fmax(a, b); }
/// What is not a number becomes `max` with `preferMax`, else `min`.
float NanClamp(float value, float min, float max, bool preferMax);

/// The middle of the cell that holds a value, in a grid whose cells are `step` wide and begin at `origin`.
float Snap(float value, float step = 1, float origin = 0);
Vector2 Snap(Vector2 value, Vector2 step = {1, 1}, Vector2 origin = {});
Vector3 Snap(Vector3 value, Vector3 step = Vector3::One, Vector3 origin = {});
Vector4 Snap(Vector4 value, Vector4 step = {1, 1, 1, 1}, Vector4 origin = {});
/// The same for both corners.
Corvane::Rect Snap(Corvane::Rect value, Vector2 step = {1, 1}, Vector2 origin = {});
Corvane::Bounds Snap(Corvane::Bounds value, Vector3 step = Vector3::One, Vector3 origin = {});

} // namespace Orvel::ToolKit::Utilities::Math::MathUtils
