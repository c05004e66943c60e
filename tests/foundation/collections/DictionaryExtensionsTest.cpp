/*
 * Checks lookups with a fallback and the two ways of merging into a map. The fixture gives each
 * test a new map, but within a test the steps build on each other.
 */
#include "foundation/collections/DictionaryExtensions.h"

#include "corvane/EngineFixture.h"

namespace Orvel::ToolKit {
namespace {

class DictionaryExtensions : public EngineTest {
protected:
    OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}};
};

TEST_F(DictionaryExtensions, LookUpWithSomethingToFallBackTo) {
    EXPECT_EQ(Get(map, "b"), 2);
    EXPECT_EQ(Get(map, "x"), 0);
    EXPECT_EQ(Get(map, "x", 7), 7);
    EXPECT_EQ(GetWithDefaultKey(map, "b", "a"), 2);
    EXPECT_EQ(GetWithDefaultKey(map, "x", "a"), 1);
    // When the default key is missing as well, the error names that key, not the one first asked
    // for.
    EXPECT_THAT([&] { GetWithDefaultKey(map, "x", "y"); },
                testing::ThrowsMessage<Corvane::NullReference>(testing::ContainsRegex(
                    ": Unexpected error: instance .*OrderedMap.* doesn't contain default key: y$")));
}

TEST_F(DictionaryExtensions, AddAndUpdate) {
    EXPECT_FALSE(TryAdd(map, "a", 9));
    EXPECT_TRUE(TryAdd(map, "c", 3));
    // With false, a key that is present keeps its value and only new ones are added, so "a" stays
    // 1; without it, the next call overwrites it with 8.
    EXPECT_EQ(Update(map, {{"a", 8}, {"d", 4}}, false),
              (OrderedMap<std::string, int>{{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}}));
    EXPECT_EQ(Update(map, {{"a", 8}}), (OrderedMap<std::string, int>{{"a", 8}, {"b", 2}, {"c", 3}, {"d", 4}}));
    // Source and target are the same map here, which must neither lose nor double an entry.
    EXPECT_EQ(Update(map, map).Size(), 4u);
}

} // namespace
} // namespace Orvel::ToolKit
