#pragma once
#include <algorithm>
#include <climits>
#include <cstddef>

namespace Orvel::ToolKit {

/// Stands for "up to the end".
inline constexpr int ToEnd = INT_MAX;

/// The positions from `first` to before `last` in something of `count` elements. Given positions below 0 count from
/// the end; what lies outside is cut off, so the range is always valid, and empty when its ends have crossed.
struct IndexRange {
    int first, last;

    IndexRange(int start, int end, std::size_t count) {
        auto inside = [size = int(count)](int index) { return std::clamp(index < 0 ? index + size : index, 0, size); };
        first = inside(start);
        last = std::max(first, inside(end));
    }
    int Count() const { return last - first; }
};

} // namespace Orvel::ToolKit
