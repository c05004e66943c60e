#pragma once
#include "corvane/core/Error.h"
#include "corvane/core/Sequence.h"
#include "foundation/collections/IndexRange.h"

#include <cmath>
#include <concepts>
#include <limits>
#include <ranges>
#include <vector>

namespace Orvel::ToolKit {

/// What has a size and an element at each position: vectors, arrays, spans.
template<class T>
concept IndexedList = std::ranges::random_access_range<T> && std::ranges::sized_range<T>;

/// Whether a sequence has no element; it looks at the first one only.
template<std::ranges::input_range Items> bool None(const Items& items) {
    return std::ranges::begin(items) == std::ranges::end(items);
}
/// Whether no element fits; it looks no further than the first that does.
template<std::ranges::input_range Items, class Match> bool None(const Items& items, Match match) {
    for (const auto& item : items)
        if (match(item)) return false;
    return true;
}

/// The same for what may be absent, such as what a map's Find gives.
template<std::ranges::input_range Items> bool IsNullOrEmpty(const Items* items) { return !items || None(*items); }

/// The elements whose position, counted from 0, passes a test. Each walk counts anew; the items outlive the sequence.
template<std::ranges::input_range Items, class Test> auto WhereIndex(const Items& source, Test predicate) {
    using T = std::ranges::range_value_t<Items>;
    return Corvane::Sequence<T>([&source, predicate]() -> Corvane::Walk<T> {
        int position = 0;
        for (const T& item : source)
            if (predicate(position++)) co_yield item;
    });
}

/// A copy of the elements from `start` to before `end`; positions below 0 count from the end.
template<IndexedList Items> auto Slice(const Items& list, int start, int end = ToEnd) {
    IndexRange range(start, end, std::ranges::size(list));
    auto begin = std::ranges::begin(list);
    return std::vector<std::ranges::range_value_t<Items>>(begin + range.first, begin + range.last);
}

/// Sets the elements from `start` to before `end`; positions below 0 count from the end.
template<IndexedList Items>
void Fill(Items& list, const std::ranges::range_value_t<Items>& value, int start = 0, int end = ToEnd) {
    IndexRange range(start, end, std::ranges::size(list));
    std::fill_n(std::ranges::begin(list) + range.first, range.Count(), value);
}

/// An element's index and what the metric gives for it; -1 and no number for an empty list.
struct Minimum {
    int index = -1;
    float value = std::numeric_limits<float>::quiet_NaN();
};

/// The element with the lowest metric on the walk from `start` to `end`, both included and in either direction. Unless
/// `global`, the walk ends at the first element that is no lower. Elements without a number are passed over, but one at
/// the start stays the result.
template<IndexedList Items, std::invocable<std::ranges::range_reference_t<const Items>> Metric>
Minimum FindMinimum(const Items& list, Metric metric, int start = 0, int end = ToEnd, bool global = true) {
    const int last = int(std::ranges::size(list)) - 1;
    if (last < 0) return {};
    auto measure = [&](int index) { return Minimum{index, float(metric(std::ranges::begin(list)[index]))}; };
    start = std::clamp(start, 0, last);
    end = std::clamp(end, 0, last);
    const int step = start < end ? 1 : -1;

    Minimum best = measure(start);
    for (int index = start; index != end;) {
        Minimum next = measure(index += step);
        if (std::isnan(next.value)) continue;
        if (next.value < best.value)
            best = next;
        else if (!global)
            break;
    }
    return best;
}

/// The nearest local minimum around `start`: the lower one of a descent to each side, or the nearer one.
template<IndexedList Items, std::invocable<std::ranges::range_reference_t<const Items>> Metric>
Minimum FindMinimum(const Items& list, int start, Metric metric) {
    const int last = int(std::ranges::size(list)) - 1;
    if (start <= 0) return FindMinimum(list, metric, 0, last, false);
    if (start >= last) return FindMinimum(list, metric, last, 0, false);
    Minimum back = FindMinimum(list, metric, start, 0, false);
    Minimum ahead = FindMinimum(list, metric, start + 1, last, false);
    if (back.value == ahead.value) return start - back.index < ahead.index - start ? back : ahead;
    return ahead.value < back.value ? ahead : back;
}

// The searches below take sorted lists and `compare(key, element)`, which is negative when the key sorts before the
// element, 0 when they are equal and positive after. The key may be of another type than the elements.

/// The index of an element that equals the key, or -1.
template<IndexedList Items, class Key, class Compare>
int BinarySearch(const Items& list, const Key& key, Compare compare, int indexMin = 0, int indexMax = ToEnd) {
    int low = std::max(indexMin, 0), high = std::min(indexMax, int(std::ranges::size(list)) - 1);
    while (low <= high) {
        int middle = (low + high) / 2;
        auto order = compare(key, std::ranges::begin(list)[middle]);
        if (order == 0) return middle;
        if (order < 0)
            high = middle - 1;
        else
            low = middle + 1;
    }
    return -1;
}

/// The index at which the key has to be inserted so that the list stays sorted. Throws for an `indexMin` past the end,
/// unless the list is empty.
template<IndexedList Items, class Key, class Compare>
int InsertionSearch(const Items& list, const Key& key, Compare compare, int indexMin = 0, int indexMax = ToEnd) {
    const int count = int(std::ranges::size(list));
    if (count == 0) return 0;
    int low = std::max(indexMin, 0), high = std::min(indexMax, count - 1);
    if (low >= count) throw Corvane::OutOfRange("Index is out of range");
    while (low < high) {
        int middle = (low + high) / 2;
        auto order = compare(key, std::ranges::begin(list)[middle]);
        if (order == 0) return middle;
        if (order < 0)
            high = middle - 1;
        else
            low = middle + 1;
    }
    return compare(key, std::ranges::begin(list)[low]) > 0 ? low + 1 : low;
}

} // namespace Orvel::ToolKit
