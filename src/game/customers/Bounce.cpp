/*
 * Grows to 1.2 times the given scale in 0.2 s and returns in 0.1 s, twice, so 0.6 s in all.
 */
#include "game/customers/Bounce.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

Tween Bounce(Transform& target, Vector3 scale) {
    return Tweens::Sequence()
        .Append(Tweens::Scale(target, scale * 1.2f, 0.2f))
        .Append(Tweens::Scale(target, scale, 0.1f))
        .SetEase(Ease::InOutQuadratic)
        .SetLoops(2);
}

} // namespace Orvel::Yumbalo
