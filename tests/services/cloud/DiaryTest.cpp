/*
 * Checks the event log that Diary::Write appends to cloud/events.jsonl, one JSON object to a line,
 * by comparing what lies on the disk. Some tests keep one Diary over several writes and others
 * make a new one, because the size of the file matters only to a new one, while the warning about
 * a failed write is held back by the one that gave it.
 */
#include "services/cloud/Diary.h"

#include "corvane/system/DateTime.h"
#include "services/DataFolderFixture.h"

using namespace Orvel::ToolKit::Cloud;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

namespace {

using DiaryTest = DataFolderTest;

TEST_F(DiaryTest, ALineHasItsParametersInOrderAndWithTheirTypes) {
    world.clock.utcNow = Corvane::DateTime::From({2026, 3, 4, 5, 6, 7, 80}).ticks;
    // The integer needs more than 32 bits, z stands before a to show that nothing sorts the
    // parameters, and the empty braces make a value that is written as null.
    const Parameter parameters[] = {{"z", std::int64_t(5'000'000'000)}, {"a", 0.5}, {"t", "say \"hi\"\n"}, {"n", {}}};
    Diary().Write("cloud", "event", "app_x", parameters);
    EXPECT_EQ(ReadData("cloud/events.jsonl"),
              R"({"time":"2026-03-04T05:06:07.080Z","to":"cloud","kind":"event","name":"app_x","parameters":[)"
              R"({"name":"z","type":"integer","value":5000000000},{"name":"a","type":"double","value":0.5},)"
              R"({"name":"t","type":"text","value":"say \"hi\"\n"},{"name":"n","type":"null","value":null}]})"
              "\n");
}

TEST_F(DiaryTest, WhatJsonCannotHoldSpoilsNoLine) {
    // JSON has no NaN, so it becomes null. The byte C3 opens a two-byte UTF-8 sequence that never
    // ends, and U+FFFD takes its place.
    const Parameter parameters[] = {{"{0}", std::numeric_limits<double>::quiet_NaN()}, {"cut", "caf\xC3"}};
    Diary().Write("cloud", "event", "odd", parameters);
    EXPECT_THAT(ReadData("cloud/events.jsonl"), EndsWith(R"([{"name":"{0}","type":"double","value":null},)"
                                                         R"({"name":"cut","type":"text","value":"caf)"
                                                         "\uFFFD\"}]}\n"));
}

TEST_F(DiaryTest, ALineThatWasCutShortDoesNotSpoilTheNext) {
    // This rest has no newline, so the diary must end it before its own line; otherwise the two
    // would run together and the new one would be lost to a parser as well.
    WriteData("cloud/events.jsonl", "{\"ti");
    Diary().Write("cloud", "event", "next");
    EXPECT_THAT(ReadData("cloud/events.jsonl"), testing::StartsWith("{\"ti\n{\"time\""));
}

TEST_F(DiaryTest, ALargeOneIsPutAwayAtTheNextStartOnly) {
    // With its newline the file has exactly 1,000,000 bytes. The first diary goes on appending to
    // it, and only the next one moves it away, with "two" as its last line.
    WriteData("cloud/events.jsonl", std::string(999'999, 'x') + "\n");
    Diary first;
    first.Write("cloud", "event", "one");
    first.Write("cloud", "event", "two");
    EXPECT_FALSE(HasData("cloud/events.old.jsonl"));
    Diary().Write("cloud", "event", "three");
    EXPECT_THAT(ReadData("cloud/events.old.jsonl"), EndsWith("\"two\",\"parameters\":[]}\n"));
    EXPECT_LT(ReadData("cloud/events.jsonl").size(), 200u);
}

TEST_F(DiaryTest, WarnsOnceWhileItCannotWriteAndGoesOnWhenItCan) {
    // A plain file in the folder's place makes the writes fail until it is removed below.
    WriteData("cloud", "a file in the folder's place");
    Diary diary;
    diary.Write("cloud", "event", "lost");
    diary.Write("cloud", "event", "lost");
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("the diary isn't kept")));
    std::filesystem::remove(folder / "cloud");
    diary.Write("cloud", "event", "kept");
    EXPECT_THAT(ReadData("cloud/events.jsonl"), HasSubstr("kept"));
}

} // namespace
