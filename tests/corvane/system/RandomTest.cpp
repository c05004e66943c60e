/*
 * Pins the generator to known numbers and checks the limits of its ranges. Random works on one
 * shared state, so the tests seed it first and the order of the draws matters. A RandomGenerator
 * has a state of its own and gives the same sequence for the same seed.
 */
#include "corvane/system/Random.h"

#include <gmock/gmock.h>
#include <limits>
#include <set>
#include <vector>

namespace Corvane {
namespace {

TEST(Random, GivesTheSameNumbersOnEveryMachine) {
    Random::Seed(1234567);
    std::vector<int> whole;
    for (int i = 0; i < 5; ++i) whole.push_back(Random::Range(-1000, 1000));
    EXPECT_THAT(whole, testing::ElementsAre(-300, -653, 64, -502, 779));
    // This is the sixth draw after the seed, so its value depends on the five above.
    EXPECT_EQ(Random::Range(-3.5f, 0.1f), -1.9768834f);
}

TEST(Random, AGeneratorOfOnesOwnDisturbsNobody) {
    Random::Seed(1234567);
    RandomGenerator own(1234567);
    for (int expected : {-300, -653, 64}) {
        // The draws alternate, so a state shared by the two would show at the second number.
        EXPECT_EQ(own.Range(-1000, 1000), expected);
        EXPECT_EQ(Random::Range(-1000, 1000), expected);
    }
}

TEST(Random, StaysWithinItsRanges) {
    Random::Seed(1);
    std::set<int> seen;
    // The upper end is excluded for whole numbers: 3 must never appear.
    for (int i = 0; i < 1000; ++i) seen.insert(Random::Range(-2, 3));
    EXPECT_THAT(seen, testing::ElementsAre(-2, -1, 0, 1, 2));

    constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    EXPECT_EQ(Random::Range(5, 5), 5);
    EXPECT_EQ(Random::Range(highest - 1, highest), highest - 1);
    bool hasBothSigns[2] = {};
    // The span of this range is 4294967295, which overflows an int if it is computed as one.
    for (int i = 0; i < 100; ++i) hasBothSigns[Random::Range(lowest, highest) < 0] = true;
    EXPECT_TRUE(hasBothSigns[0] && hasBothSigns[1]);

    // For floats the ends may be equal or swapped, and the upper one may be reached.
    for (auto [a, b] : {std::pair{0.1f, 0.1f}, {0.01f, 0.1f}, {2.0f, -1.0f}, {-1e30f, 1.0f}})
        for (int i = 0; i < 1000; ++i) {
            float number = Random::Range(a, b);
            ASSERT_TRUE(number >= std::min(a, b) && number <= std::max(a, b)) << number;
        }
}

TEST(Random, PicksEachElementAboutAsOften) {
    Random::Seed(1);
    std::vector<int> counts(4);
    for (int i = 0; i < 4000; ++i) ++Random::Pick(counts);
    // Each of the four expects 1000 hits, and the fixed seed makes the outcome repeatable.
    EXPECT_THAT(counts, testing::Each(testing::AllOf(testing::Gt(900), testing::Lt(1100))));
    std::vector<int> nothing;
    EXPECT_THROW(Random::Pick(nothing), InvalidOperation);
}

} // namespace
} // namespace Corvane
