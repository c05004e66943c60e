/*
 * Walks through lazily computed sequences: a new begin() starts the computation again, and a walk
 * computes one value at a time.
 */
#include "corvane/core/Sequence.h"

#include <gmock/gmock.h>

using namespace Corvane;
using testing::ElementsAre;

TEST(SequenceTest, ComputesAnewForEachWalkAndNoFurtherThanAsked) {
    int computed = 0, limit = 3;
    Sequence<int> numbers([&]() -> Walk<int> {
        for (int i = 0; i < limit; ++i) {
            ++computed;
            co_yield i;
        }
    });
    EXPECT_EQ(*numbers.begin(), 0);
    EXPECT_EQ(computed, 1);
    EXPECT_THAT(numbers.ToVector(), ElementsAre(0, 1, 2));
    limit = 1;
    EXPECT_THAT(numbers.ToVector(), ElementsAre(0));
}

TEST(SequenceTest, AWalkOutlivesItsSequence) {
    // The sequence is a temporary that is gone after this line, so the walk must keep what it
    // reads.
    auto at = Sequence<std::string>({"a long text that lies on the heap", "b"}).begin();
    EXPECT_EQ(*++at, "b");
    EXPECT_EQ(++at, std::default_sentinel);
}
