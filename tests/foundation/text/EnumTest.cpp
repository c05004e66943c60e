/*
 * Tests the tables of names and values kept for an enum, and its conversion to text and back. The
 * sample enum has a negative value and two names for the same value, which is where the tables
 * differ from each other.
 */
#include "foundation/text/Enum.h"

#include <gmock/gmock.h>

namespace Orvel::ToolKit {
namespace {

using testing::ElementsAre;

// Apple and Malus are both 1. The order here is neither that of the names nor that of the values,
// so sorting shows.
enum class Fruit { Pear = 2, Apple = 1, Quince = -1, Malus = 1 };
ENUM_NAMES(Fruit, Pear, Apple, Quince, Malus)

TEST(Enum, KnowsItsNamesAndValuesInOrder) {
    using Fruits = Enum<Fruit>;
    EXPECT_THAT(Fruits::Names(), ElementsAre("Apple", "Malus", "Pear", "Quince"));
    // Runs parallel to Names(), so the value shared by two names comes twice. SortedValues() goes
    // by number and has it once.
    EXPECT_THAT(Fruits::Values(), ElementsAre(Fruit::Apple, Fruit::Apple, Fruit::Pear, Fruit::Quince));
    EXPECT_THAT(Fruits::SortedValues(), ElementsAre(Fruit::Quince, Fruit::Apple, Fruit::Pear));
    // Counts names, not the three distinct values.
    EXPECT_EQ(Fruits::Count(), 4);
    EXPECT_EQ(Fruits::MinValue(), Fruit::Quince);
    EXPECT_EQ(Fruits::MaxValue(), Fruit::Pear);
    EXPECT_THAT(Fruits::GetNames(Fruit::Malus), ElementsAre("Apple", "Malus"));
    // Of several names the first in the alphabet is taken.
    EXPECT_EQ(Fruits::GetName(Fruit::Malus), "Apple");
    EXPECT_EQ(Fruits::GetValue("Malus"), Fruit::Apple);
    EXPECT_FALSE(Fruits::HasValue(Fruit(7)));
    EXPECT_THROW(Fruits::GetName(Fruit(7)), Corvane::OutOfRange);
    EXPECT_THROW(Fruits::GetValue("apple"), Corvane::OutOfRange);
}

TEST(Enum, ConvertsToTextAndBack) {
    std::vector<std::string> lines;
    // The handler refers to the local lines, so the former one must be back in place before this
    // test ends.
    auto former = Corvane::SetLogHandler([&](Corvane::LogLevel, const std::string& line) { lines.push_back(line); });

    EXPECT_EQ(ConvertToString(Fruit::Pear), "Pear");
    // Empty for an unknown value, where GetName() throws.
    EXPECT_EQ(ConvertToString(Fruit(7)), "");
    EXPECT_EQ(ConvertToEnum<Fruit>("-1"), Fruit::Quince);
    EXPECT_THROW(ConvertToEnum<Fruit>("2 pears"), Corvane::Error);
    EXPECT_EQ(ConvertToEnum("Pear", Fruit::Apple), Fruit::Pear);
    // An empty text gives the fallback silently, while "PEAR" below, which differs in case, is
    // also logged.
    EXPECT_EQ(ConvertToEnum("", Fruit::Apple), Fruit::Apple);
    EXPECT_THAT(lines, testing::IsEmpty());
    EXPECT_EQ(ConvertToEnum("PEAR", Fruit::Apple), Fruit::Apple);
    EXPECT_THAT(lines, ElementsAre(testing::MatchesRegex("Can not convert 'PEAR' to .*Fruit Message:.+")));

    Corvane::SetLogHandler(former);
}

} // namespace
} // namespace Orvel::ToolKit
