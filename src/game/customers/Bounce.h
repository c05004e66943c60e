#pragma once
#include "corvane/animation/Tween.h"

namespace Orvel::Yumbalo {

/// Makes something bounce twice. It ends at `scale`, whatever it is now.
Corvane::Tween Bounce(Corvane::Transform& target, Corvane::Vector3 scale);

} // namespace Orvel::Yumbalo
