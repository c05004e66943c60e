/*
 * Tests helpers that split, cut, compare and change texts in UTF-8, and those that write and read
 * times. The time tests set the clock of the simulated world, so the current time and the local
 * offset are known.
 */
#include "foundation/text/StringExtensions.h"

#include "corvane/EngineFixture.h"

namespace Orvel::ToolKit {
namespace {

using Corvane::DateTime;
using testing::ElementsAre;

TEST(StringExtensions, SplitLinesAtEveryKindOfBreak) {
    // "\r\n" is one break, not two. The break at the end leaves an empty line, which the flag in
    // the next call drops.
    EXPECT_THAT(SplitLines("a\r\nb\rc\n"), ElementsAre("a", "b", "c", ""));
    EXPECT_THAT(SplitLines("a\r\nb\rc\n", true), ElementsAre("a", "b", "c"));
    EXPECT_THAT(SplitLines("a\n\r\nb"), ElementsAre("a", "", "b"));
    EXPECT_THAT(SplitLines("a\n\nb"), ElementsAre("a", "", "b"));
    EXPECT_THAT(SplitLines(""), ElementsAre(""));
}

TEST(StringExtensions, Slice) {
    EXPECT_EQ(Slice("abcdef", -2), "ef");
    // A negative position counts from the end, so -1 leaves out the last letter. Crossed positions
    // give an empty text.
    EXPECT_EQ(Slice("abcdef", 1, -1), "bcde");
    EXPECT_EQ(Slice("abcdef", 4, 2), "");
    EXPECT_EQ(Slice("", -2), "");
    // Positions count letters, not bytes: each of these letters takes two bytes.
    EXPECT_EQ(Slice("їжак", 1, -1), "жа");
}

TEST(StringExtensions, ChangeTheCaseOfLettersInAllLanguages) {
    EXPECT_EQ(Capitalize("x"), "X");
    EXPECT_EQ(Uncapitalize("ABC"), "aBC");
    EXPECT_EQ(CapitalizeInvariant("їжак"), "Їжак");
    EXPECT_EQ(UncapitalizeInvariant("Éclair"), "éclair");
    EXPECT_EQ(Capitalize(""), "");
    // Bytes that are no valid UTF-8 are passed through unchanged.
    EXPECT_EQ(Capitalize("\xff no text"), "\xff no text");
    EXPECT_TRUE(Contains("Ein Éclair", "éCL", TextComparison::IgnoreCase));
    EXPECT_FALSE(Contains("Ein Éclair", "éCL"));
}

TEST(StringExtensions, FallBackForEmptyTexts) {
    EXPECT_EQ(Or("a", "b"), "a");
    EXPECT_EQ(Or("", "b"), "b");
    EXPECT_EQ(ToCorvaneAnalytics(""), "none");
}

class TimeTexts : public EngineTest {};

TEST_F(TimeTexts, AreWrittenInLocalTimeAndReadAsUniversalTime) {
    const DateTime moment = DateTime::From({2024, 3, 5, 17, 4, 9, 27});
    world.clock.utcNow = moment.ticks;
    world.clock.localOffset = 2 * 3600 * Corvane::Clock::TicksPerSecond;
    // 17:04 in universal time plus the offset of two hours gives 19:04.
    EXPECT_EQ(WithTime("hello"), "2024.03.05 19:04:09.027: hello");
    // Here the offset is not applied, so 17:04 stays 17:04.
    EXPECT_EQ(ToUtcDateTime("2024.03.06 17:04:09.027"), DateTime::From({2024, 3, 6, 17, 4, 9, 27}));
    // Texts that don't fit the pattern exactly, even by one blank at the end, give the current
    // time. That is a day before the time read above, so the two results can't be confused.
    for (auto text : {"2024-03-05", "", "2024.03.05 17:04:09.027 "}) EXPECT_EQ(ToUtcDateTime(text), moment) << text;
}

} // namespace
} // namespace Orvel::ToolKit
