#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/math/Rect.h"

namespace Orvel::ToolKit::Extensions::Matrix4x4Extensions {

using Corvane::Bounds, Corvane::Matrix, Corvane::Quaternion, Corvane::Rect, Corvane::Vector3;

constexpr Vector3 GetAxisX(const Matrix& matrix) { return matrix.x; }
constexpr Vector3 GetAxisY(const Matrix& matrix) { return matrix.y; }
constexpr Vector3 GetAxisZ(const Matrix& matrix) { return matrix.z; }
constexpr Vector3 GetOrigin(const Matrix& matrix) { return matrix.origin; }
constexpr Vector3 ExtractPosition(const Matrix& matrix) { return matrix.origin; }
inline Quaternion ExtractRotation(const Matrix& matrix) { return Corvane::LookRotation(matrix.z, matrix.y); }
/// Never negative.
inline Vector3 ExtractScale(const Matrix& matrix) { return {Length(matrix.x), Length(matrix.y), Length(matrix.z)}; }

struct Decomposition {
    Vector3 position;
    Quaternion rotation;
    Vector3 scale;
};
/// What `Matrix::Of` makes it from again, unless it shears. Mirroring shows as a negative scale in z.
Decomposition Decompose(const Matrix& matrix);

/// Whether it only scales and moves.
bool IsAxisAligned(const Matrix& matrix);

/// Like the matrix's own `Point` and `Vector`, but summed in double precision.
Vector3 MultiplyPoint3x4(const Matrix& matrix, Vector3 point);
Vector3 MultiplyVector(const Matrix& matrix, Vector3 vector);

/// The size of the box around a transformed box.
Vector3 TransformSize(const Matrix& matrix, Vector3 size);
/// The way back. Where there is no single one it gives a near miss, or 0.
Vector3 UntransformSize(const Matrix& matrix, Vector3 size);

/// What lies around the transformed shape. With `assumeAxisAligned`, mirroring gives a negative size.
Rect Transform(const Matrix& matrix, Rect rect, bool assumeAxisAligned);
Bounds Transform(const Matrix& matrix, Bounds bounds, bool assumeAxisAligned);

} // namespace Orvel::ToolKit::Extensions::Matrix4x4Extensions
