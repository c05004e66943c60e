#pragma once
#include "corvane/core/Error.h"

#include <cstdint>
#include <iterator>

namespace Corvane {

/// The random numbers that the whole program shares. The same seed gives the same numbers on every machine. Only the
/// main thread may draw.
namespace Random {

/// Begins a new sequence. Without it each run gets the same numbers, so the application seeds with the time.
void Seed(std::uint64_t seed);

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

} // namespace Random

} // namespace Corvane
