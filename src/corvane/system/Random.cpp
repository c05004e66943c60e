#include "corvane/system/Random.h"

namespace Corvane {

/// The SplitMix64 generator: one addition and a good stir.
std::uint64_t RandomGenerator::Next() {
    std::uint64_t z = state += 0x9e3779b97f4a7c15;
    z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
    z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
    return z ^ (z >> 31);
}

float RandomGenerator::Value() {
    constexpr std::uint64_t steps = (1 << 24) - 1; // as many as a float tells apart
    return float(Next() >> 40) / float(steps);
}

int RandomGenerator::Range(int min, int max) {
    if (max <= min) return min;
    std::uint64_t count = std::uint64_t(std::int64_t(max) - min);
    return int(min + std::int64_t((Next() >> 32) * count >> 32));
}

float RandomGenerator::Range(float min, float max) {
    // Both products are rounded before they are added: a machine that did it in one go would get other numbers.
    double share = Value();
    double low = min * (1 - share);
    double high = max * share;
    return float(low + high);
}

} // namespace Corvane
