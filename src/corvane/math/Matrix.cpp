#include "corvane/math/Matrix.h"

namespace Corvane {

Matrix Inverse(const Matrix& m) {
    // What has no depth, as after a scale of {2, 2}, still has its plane: any axis across that will do to undo it.
    const bool isFlat = m.z == Vector3();
    const Vector3 xy = Cross(m.x, m.y), z = isFlat ? xy : m.z, yz = Cross(m.y, z);
    const float volume = Dot(m.x, yz), over = volume != 0 ? 1 / volume : 0;
    const Vector3 toX = yz * over, toY = Cross(z, m.x) * over, toZ = isFlat ? Vector3() : xy * over;
    Matrix inverse{{toX.x, toY.x, toZ.x}, {toX.y, toY.y, toZ.y}, {toX.z, toY.z, toZ.z}, {}};
    inverse.origin = -inverse.Vector(m.origin);
    return inverse;
}

} // namespace Corvane
