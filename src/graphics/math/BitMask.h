#pragma once
#include <cstdint>
#include <vector>

namespace Orvel::ToolKit::Utilities::Math::BitMask {

/// Reads words as binary digits: {1, 0, 1} is 5. A word above 1 brings all its bits; after 64 the places begin anew.
constexpr std::uint64_t Make(const std::vector<std::uint64_t>& words) {
    std::uint64_t mask = 0;
    std::size_t place = words.size();
    for (std::uint64_t word : words) mask |= word << (--place % 64);
    return mask;
}

} // namespace Orvel::ToolKit::Utilities::Math::BitMask
