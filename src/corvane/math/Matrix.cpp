#include "corvane/math/Matrix.h"

namespace Corvane {

Matrix Inverse(const Matrix& m) {
    Vector3 yz = Cross(m.y, m.z), zx = Cross(m.z, m.x), xy = Cross(m.x, m.y);
    float volume = Dot(m.x, yz);
    float over = volume != 0 ? 1 / volume : 0;
    Matrix inverse{
        Vector3{yz.x, zx.x, xy.x} * over, Vector3{yz.y, zx.y, xy.y} * over, Vector3{yz.z, zx.z, xy.z} * over, {}};
    inverse.origin = -inverse.Vector(m.origin);
    return inverse;
}

} // namespace Corvane
