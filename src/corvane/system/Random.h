#pragma once
#include "corvane/core/Error.h"

#include <cstdint>
#include <iterator>

namespace Corvane {

/// Random numbers of one's own: drawing them changes nobody else's. The same seed gives the same numbers on every
/// machine.
class RandomGenerator {
public:
    constexpr explicit RandomGenerator(std::uint64_t seed) : state(seed) {}

    /// 0 to 1, both included.
    float Value();
    /// From `min` up to, but not including, `max`; `min` when there is nothing between them.
    int Range(int min, int max);
    /// Between two numbers, both included.
    float Range(float min, float max);
    /// One element of a list; throws when it is empty.
    template<class List> auto& Pick(List& list) {
        if (std::empty(list)) throw InvalidOperation("there is nothing to pick from");
        return list[std::size_t(Range(0, int(std::size(list))))];
    }

private:
    std::uint64_t Next();
    std::uint64_t state;
};

/// The generator that the whole program shares. Only the main thread may draw.
namespace Random {

inline constinit RandomGenerator shared(0);

/// Begins a new sequence. Without it each run gets the same numbers, so the application seeds with the time.
inline void Seed(std::uint64_t seed) { shared = RandomGenerator(seed); }

inline float Value() { return shared.Value(); }
inline int Range(int min, int max) { return shared.Range(min, max); }
inline float Range(float min, float max) { return shared.Range(min, max); }
template<class List> auto& Pick(List& list) { return shared.Pick(list); }

} // namespace Random

} // namespace Corvane
