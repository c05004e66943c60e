#pragma once
#include "corvane/system/Random.h"

#include <algorithm>
#include <vector>

namespace Orvel::ToolKit::StandardMenus {

/// From the shared generator. `minInclusive` isn't negative; `maxInclusive` may be the largest number there is.
inline int ChooseRandomNumber(int minInclusive, int maxInclusive) {
    return Corvane::Random::Range(minInclusive - 1, maxInclusive) + 1;
}

/// So many numbers that differ from each other and from `except`, in the order drawn. The range has to hold them.
inline std::vector<int> ChooseDifferentNumbers(int count, int minInclusive, int maxInclusive, int except = -1) {
    std::vector<int> numbers;
    while (std::ssize(numbers) < count) {
        const int number = ChooseRandomNumber(minInclusive, maxInclusive);
        if (number != except && std::ranges::find(numbers, number) == numbers.end()) numbers.push_back(number);
    }
    return numbers;
}

} // namespace Orvel::ToolKit::StandardMenus
