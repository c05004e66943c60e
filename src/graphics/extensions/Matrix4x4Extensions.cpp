/*
 * Takes a matrix apart into position, rotation and scale, and carries vectors, points, sizes and
 * boxes through it or a size back. The forward transforms all end in MultiplyVector, which sums in
 * double. Box sizes use a copy of the matrix without signs, and UntransformSize solves that same
 * system the other way round.
 */
#include "graphics/extensions/Matrix4x4Extensions.h"

#include "graphics/extensions/VectorExtensions.h"

#include <limits>

namespace Orvel::ToolKit::Extensions::Matrix4x4Extensions {

using Vector3Extensions::Absolute, Vector3Extensions::Max;

// About 1.1e-44, so a rounding leftover of 1e-8 in a turned matrix doesn't pass as zero.
constexpr float NearlyZero = 8 * std::numeric_limits<float>::denorm_min();

Decomposition Decompose(const Matrix& matrix) {
    Decomposition parts{matrix.origin, {}, ExtractScale(matrix)};
    const Vector3 across = Cross(matrix.x, matrix.y);
    Vector3 forward = matrix.z == Vector3() ? across : matrix.z; // what has no depth is still turned with its plane
    // A z axis against the cross product means mirroring, which no rotation can hold. With axes
    // (1,0,0), (0,1,0), (0,0,-2) the product is -2, so the scale becomes -2 and forward (0,0,2).
    if (Dot(across, forward) < 0) {
        parts.scale.z = -parts.scale.z;
        forward = -forward;
    }
    // Parallel or zero x and y axes span no plane to turn, so the rotation keeps its initial
    // value.
    if (Dot(across, across) > 0) parts.rotation = Corvane::LookRotation(forward, matrix.y);
    return parts;
}

bool IsAxisAligned(const Matrix& m) {
    return std::ranges::all_of(std::initializer_list{m.x.y, m.x.z, m.y.x, m.y.z, m.z.x, m.z.y},
                               [](float each) { return std::abs(each) <= NearlyZero; });
}

Vector3 MultiplyVector(const Matrix& m, Vector3 v) {
    auto sum = [&](double x, double y, double z) { return float(x * v.x + y * v.y + z * v.z); };
    return {sum(m.x.x, m.y.x, m.z.x), sum(m.x.y, m.y.y, m.z.y), sum(m.x.z, m.y.z, m.z.z)};
}

Vector3 MultiplyPoint3x4(const Matrix& matrix, Vector3 point) { return MultiplyVector(matrix, point) + matrix.origin; }

static Matrix WithoutSigns(const Matrix& m) { return {Absolute(m.x), Absolute(m.y), Absolute(m.z), {}}; }
static float Determinant(const Matrix& m) { return Dot(m.x, Cross(m.y, m.z)); }

Vector3 TransformSize(const Matrix& matrix, Vector3 size) {
    // Without signs no part cancels another. A quarter turn about z has x = (0,1,0) and y =
    // (-1,0,0), and makes (2,4,0) into (4,2,0).
    return MultiplyVector(WithoutSigns(matrix), Absolute(size));
}

Vector3 UntransformSize(const Matrix& matrix, Vector3 size) {
    Matrix m = WithoutSigns(matrix);
    // Dropping the signs can make a sound matrix singular: a turn by 45 degrees about z gets equal
    // x and y axes. The nudge grows with the largest element, so it stays small beside the matrix.
    if (std::abs(Determinant(m)) < NearlyZero) {
        const float nudge = 1e-4f * Max({Max(m.x), Max(m.y), Max(m.z)});
        m.x.x += nudge;
        m.y.y += nudge;
        m.z.z += nudge;
    }
    // Cramer's rule, with the division by the determinant done once for all three results. A
    // matrix of zeros gets no nudge either, and its 0 times infinity ends as 0.
    auto solved = [share = size / Determinant(m)](Vector3 a, Vector3 b) {
        const float result = Dot(Cross(a, b), share);
        return std::isnan(result) ? 0 : result;
    };
    return {solved(m.y, m.z), solved(m.z, m.x), solved(m.x, m.y)};
}

Rect Transform(const Matrix& matrix, Rect rect, bool assumeAxisAligned) {
    if (assumeAxisAligned) {
        const Vector3 corner = MultiplyPoint3x4(matrix, rect.Min()), size = MultiplyVector(matrix, rect.Size());
        return {corner.x, corner.y, size.x, size.y};
    }
    // Halves are used because the box grows evenly around its transformed centre.
    const auto [center, half] = Transform(matrix, Bounds{rect.Center(), rect.Size() / 2}, false);
    return {center.x - half.x, center.y - half.y, 2 * half.x, 2 * half.y};
}

Bounds Transform(const Matrix& matrix, Bounds bounds, bool assumeAxisAligned) {
    return {MultiplyPoint3x4(matrix, bounds.center),
            assumeAxisAligned ? MultiplyVector(matrix, bounds.extents) : TransformSize(matrix, bounds.extents)};
}

} // namespace Orvel::ToolKit::Extensions::Matrix4x4Extensions
