#pragma once
#include <cmath>

namespace Orvel::Template::Vizu {

/// Whether a value is nearer to 0 than the tolerance.
inline bool EqualToZero(float value, float tolerance) { return -tolerance < value && value < tolerance; }

/// The same for two values without their signs: 0.5 equals -0.5.
inline bool Equal(float value, float other, float tolerance) {
    return EqualToZero(std::abs(value) - std::abs(other), tolerance);
}

} // namespace Orvel::Template::Vizu
