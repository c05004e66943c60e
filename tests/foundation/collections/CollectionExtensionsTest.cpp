/*
 * Pins down the edge cases of the list helpers: positions that are negative or out of range, empty
 * input, NaN, equal values and endless sequences. The tests share no state, and the tables of
 * cases run through one loop that prints the list when a case fails.
 */
#include "foundation/collections/CollectionExtensions.h"

#include "corvane/core/OrderedMap.h"
#include "corvane/core/Sequence.h"

#include <gmock/gmock.h>

namespace Orvel::ToolKit {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Every ordered comparison with NaN is false, so a search for a minimum must treat it with care.
constexpr float NoNumber = std::numeric_limits<float>::quiet_NaN();
auto itself = [](float value) { return value; };
// The sign steers the search: positive means the key lies behind the element, zero means found.
auto difference = [](int key, int element) { return key - element; };

TEST(CollectionExtensions, SlicesAndFillsCountFromTheEndAndStayInside) {
    std::vector<int> list{0, 1, 2, 3, 4};
    EXPECT_THAT(Slice(list, -2), ElementsAre(3, 4));
    // The end is exclusive: -2 stands for 3 in a list of five, so positions 1 and 2 remain.
    EXPECT_THAT(Slice(list, 1, -2), ElementsAre(1, 2));
    EXPECT_THAT(Slice(list, -9, 99), ElementsAre(0, 1, 2, 3, 4));
    EXPECT_THAT(Slice(list, 3, 1), IsEmpty());
    EXPECT_THAT(Slice(std::vector<int>(), 0), IsEmpty());

    // -10 is still before the start after counting from the end, so it becomes 0 and positions 0
    // and 1 get 7. The next call fills only the last position, and the third does nothing, as its
    // start lies after its end.
    Fill(list, 7, -10, 2);
    Fill(list, 9, -1);
    Fill(list, 5, 4, 3);
    EXPECT_THAT(list, ElementsAre(7, 7, 2, 3, 9));
}

TEST(CollectionExtensions, NoneLooksNoFurtherThanNeeded) {
    // A None that walked on after its answer was settled would never return from this sequence.
    Corvane::Sequence<int> endless([]() -> Corvane::Walk<int> {
        for (int i = 0;; ++i) co_yield i;
    });
    EXPECT_FALSE(None(endless));
    EXPECT_FALSE(None(endless, [](int i) { return i == 3; }));
    EXPECT_TRUE(None(Corvane::Sequence<int>()));
    EXPECT_TRUE(None(std::vector{1, 2}, [](int i) { return i == 3; }));

    const Corvane::OrderedMap<int, std::vector<int>> lists{{1, {}}, {2, {5}}};
    // Key 0 is missing and key 1 has an empty list; both count as empty.
    EXPECT_TRUE(IsNullOrEmpty(lists.Find(0)));
    EXPECT_TRUE(IsNullOrEmpty(lists.Find(1)));
    EXPECT_FALSE(IsNullOrEmpty(lists.Find(2)));
}

// With `global` false the search stops at the first dip: in 3, 2, 5, 1 it settles on the 2, as the
// values rise after it, while a global search goes on to the 1. A NaN on the way is passed over,
// and a start of 9 in a list of two means its last element.
TEST(CollectionExtensions, FindMinimumOfARange) {
    struct {
        std::vector<float> list;
        int start, end;
        bool global;
        int found;
    } cases[] = {{{3, 2, 5, 1}, 0, ToEnd, true, 3},      {{3, 2, 5, 1}, 0, ToEnd, false, 1},
                 {{3, 2, 5, 1}, 2, 0, true, 1},     // backwards
                 {{1, 2, 5, 1}, 0, ToEnd, true, 0}, // the first of equal ones
                 {{3, NoNumber, 2}, 0, ToEnd, false, 2}, {{3, 2}, 9, 9, true, 1}};
    for (const auto& [list, start, end, global, found] : cases)
        EXPECT_EQ(FindMinimum(list, itself, start, end, global).index, found) << testing::PrintToString(list);

    EXPECT_EQ(FindMinimum(std::vector<float>(), itself).index, -1);
    // A NaN in first place stays the result, since no number compares as smaller.
    EXPECT_TRUE(std::isnan(FindMinimum(std::vector{NoNumber, 1.0f}, itself).value));
}

// Looks both ways from the start for a dip. From the 4 in 5, 3, 4, 1, 2 both neighbours are
// equally near, and the smaller one wins. Starts outside the list move to its nearest end: 9 in 0,
// 3, 1, 2 begins at the last element and finds the 1, not the smaller 0 beyond the rise. In the
// case with NaN, the 1 after it isn't reached.
TEST(CollectionExtensions, FindMinimumAroundAPosition) {
    struct {
        std::vector<float> list;
        int start, found;
    } cases[] = {{{5, 3, 4, 1, 2}, 2, 3}, {{2, 1, 2, 1, 2}, 2, 3}, // as near as the one behind: the one ahead
                 {{1, 2, 3, 1}, 1, 0},                             // equal, but nearer
                 {{3, 2, 1, 2}, -5, 2},   {{0, 3, 1, 2}, 9, 2},    {{4, 3, NoNumber, 1}, 1, 1}, {{}, 0, -1}};
    for (const auto& [list, start, found] : cases)
        EXPECT_EQ(FindMinimum(list, start, itself).index, found) << testing::PrintToString(list);
}

TEST(CollectionExtensions, SearchesInSortedLists) {
    for (int size = 0; size < 8; ++size) {
        std::vector<int> odd;
        for (int i = 0; i < size; ++i) odd.push_back(2 * i + 1);
        // The list holds 1, 3, 5 and so on, so an odd key k sits at k / 2 and an even one is
        // missing. Key 4 gives -1 in the plain search and 2 as the place to insert it, between 3
        // and 5; key 2 * size belongs at the very end.
        for (int key = 0; key <= 2 * size; ++key) {
            EXPECT_EQ(BinarySearch(odd, key, difference), key % 2 ? key / 2 : -1) << key << " of " << size;
            EXPECT_EQ(InsertionSearch(odd, key, difference), key / 2) << key << " of " << size;
        }
    }
    // The 5 is in the list but outside the searched range.
    EXPECT_EQ(BinarySearch(std::vector{1, 3, 5}, 5, difference, 0, 1), -1);
    EXPECT_THROW(InsertionSearch(std::vector{1, 3, 5}, 5, difference, 3), Corvane::OutOfRange);
}

// The positions have to start at 0 again in the second walk, or it would pick other elements than
// 5 and 7.
TEST(CollectionExtensionsTest, WhereIndexCountsAnewInEachWalk) {
    const std::vector<int> all{5, 6, 7};
    auto even = WhereIndex(all, [](int position) { return position % 2 == 0; });
    for (int walk = 0; walk < 2; ++walk) EXPECT_EQ(even.ToVector(), std::vector({5, 7}));
}

} // namespace
} // namespace Orvel::ToolKit
