/*
 * Holds a range of floats whose ends are put in order when it is built, and draws random values
 * from it.
 */
#pragma once
#include "corvane/core/Fields.h"
#include "corvane/system/Format.h"
#include "corvane/system/Random.h"

#include <algorithm>

namespace Orvel::ToolKit::CrossPromotion {

/// From the smaller of two numbers to the larger, both included.
class FloatInterval {
    FIELDS(FloatInterval, _min, _max)
public:
    FloatInterval() = default;
    // A range of one point: 2 gives [2, 2]. Being explicit, it keeps a bare number from turning
    // into an interval unnoticed.
    explicit FloatInterval(float value) : FloatInterval(value, value) {}
    // The arguments may come in either order: (5, 2) becomes [2, 5].
    FloatInterval(float a, float b) : _min(std::min(a, b)), _max(std::max(a, b)) {}

    float min() const { return _min; }
    float max() const { return _max; }
    float GetRandomValue() const { return Corvane::Random::Range(_min, _max); }
    std::string ToString() const { return Corvane::Format("[{0}, {1}]", _min, _max); }

    friend bool operator==(const FloatInterval&, const FloatInterval&) = default;

private:
    float _min = 0, _max = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
