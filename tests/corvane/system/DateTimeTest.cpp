/*
 * Checks dates against known tick counts and texts in both directions, so that a value which is
 * read and written again must come back unchanged. The plain tests need no world, as they build
 * their values from parts, Unix seconds or text. Those on DateTimeInWorld set the clock of the
 * fixture's world first and then ask Now and UtcNow, which follow that clock. Malformed text gives
 * an empty result, while impossible parts throw.
 */
#include "corvane/system/DateTime.h"

#include "corvane/EngineFixture.h"

#include <ctime>

namespace Corvane {
namespace {

constexpr std::string_view stamp = "yyyy.MM.dd HH:mm:ss.fff";

TEST(DateTime, ReadsAndWritesIso8601) {
    // An offset is subtracted to get universal time: 10:00 at +05:30 is 04:30, and 23:00 at -0130
    // is 00:30 of the next year. Digits after the seventh are dropped, since a tick is a
    // ten-millionth of a second.
    const std::pair<const char*, const char*> cases[] = {
        {"2024-06-03T10:00:00Z", "2024-06-03T10:00:00Z"},
        {"2024-06-03T10:00:00", "2024-06-03T10:00:00Z"},
        {"2024-06-03", "2024-06-03T00:00:00Z"},
        {"2024-06-03T10:00:00.250+05:30", "2024-06-03T04:30:00.25Z"},
        {"2024-12-31T23:00:00.123456789-0130", "2025-01-01T00:30:00.1234567Z"},
        {"2024-03-01T01:00:00+02", "2024-02-29T23:00:00Z"},
    };
    for (const auto& [text, universal] : cases) {
        LocalTime read = LocalTime::ParseIso(text).value();
        EXPECT_EQ(read.Utc().ToIsoText(), universal);
        EXPECT_EQ(LocalTime::ParseIso(read.ToIsoText()), read) << text;
    }
    // The last two are well formed, but their universal time would fall before year 1 or after
    // year 9999.
    for (auto text : {"", "T", "2023-02-29", "2024-06-03T10:00:00.", "2024-06-03T10:00:00.12345678x",
                      "2024-06-03T10:00:00Z01", "2024-06-03T10:00:00+", "2024-06-03T10:00:00+24:00",
                      "0001-01-01T00:00:00+01:00", "9999-12-31T23:30:00-01:00"})
        EXPECT_FALSE(LocalTime::ParseIso(text)) << text;
}

TEST(DateTime, KnowsTheCalendar) {
    struct {
        DateParts parts;
        // Ticks count from the first day of year 1, so default parts give 0.
        std::int64_t ticks;
    } cases[] = {{{}, 0},
                 {{1970, 1, 1}, 621'355'968'000'000'000},
                 {{2024, 2, 29, 23, 59, 59, 999}, 638'448'479'999'990'000},
                 {{9999, 12, 31}, 3'155'378'112'000'000'000}};
    for (const auto& each : cases) {
        EXPECT_EQ(DateTime::From(each.parts).ticks, each.ticks);
        EXPECT_EQ(DateTime{each.ticks}.Parts(), each.parts);
    }
    EXPECT_EQ(DateTime::FromUnix(1'709'658'249).ToText(), "03/05/2024 17:04:09");
    EXPECT_THROW(DateTime::From({2023, 2, 29}), Error);
    // 257 is 1 in its low eight bits, so a day narrowed to a byte before the check would pass.
    EXPECT_THROW(DateTime::From({2023, 1, 257}), Error);
}

TEST(DateTime, IsReadOnlyInExactlyTheFormat) {
    DateTime time = DateTime::From({2024, 3, 5, 17, 4, 9, 27});
    EXPECT_EQ(time.ToText(stamp), "2024.03.05 17:04:09.027");
    EXPECT_EQ(DateTime::Parse("2024.03.05 17:04:09.027", stamp), time);
    EXPECT_EQ(DateTime::Parse("03/05/2024 17:04:09"), DateTime::From({2024, 3, 5, 17, 4, 9}));
    for (const char* text : {"", "2024-03-05", "2024.03.05 17:04:09", "2024.03.05 17:04:09.027 ",
                             " 2024.03.05 17:04:09.027", "2024.03.05 17:04:09.0270", "2024.13.05 17:04:09.027",
                             "2023.02.29 17:04:09.027", "2024.03.05 24:04:09.027", "2024.03.05 17:04:09.-27"})
        EXPECT_EQ(DateTime::Parse(text, stamp), std::nullopt) << text;
    // "hh" writes both 5 and 17 as 05, so the hour can't be told from it.
    EXPECT_EQ(DateTime::Parse("05:04", "hh:mm"), std::nullopt);
}

TEST(DateTime, WritesTheTwelveHoursOfADial) {
    for (auto [hour, text] : {std::pair{0, "12"}, {1, "01"}, {12, "12"}, {13, "01"}, {23, "11"}})
        EXPECT_EQ(DateTime::From({.hour = hour}).ToText("hh"), text);
}

using DateTimeInWorld = EngineTest;

TEST_F(DateTimeInWorld, FollowsTheClock) {
    SetToFixedTime(world.clock);
    world.clock.localOffset = 2 * 3600 * Clock::TicksPerSecond;
    DateTime before = DateTime::UtcNow();
    // Now carries the offset in its ticks, hence 2 * 3600 seconds of difference at the same
    // moment.
    EXPECT_EQ(DateTime::Now().SecondsSince(before), 7200);
    EXPECT_EQ(LocalTime::Now().ToIsoText(), "2024-06-03T12:00:00+02:00");
    // A scale of 0 stops game time, yet the date must still move on by the full 1.5 seconds.
    world.clock.scale = 0;
    Run(1.5f, 0.5f);
    EXPECT_EQ(DateTime::UtcNow().SecondsSince(before), 1.5);
}

TEST_F(DateTimeInWorld, StartsWithThatOfTheDevice) {
    std::time_t now = std::time(nullptr);
    SetToDeviceTime(world.clock);
    EXPECT_NEAR(DateTime::UtcNow().SecondsSince(DateTime::FromUnix(now)), 0, 5);
    char local[32];
    // Minutes are left out, because they could turn between the two readings.
    std::strftime(local, sizeof local, "%m/%d/%Y %H", std::localtime(&now));
    EXPECT_EQ(DateTime::Now().ToText("MM/dd/yyyy HH"), local);
}

} // namespace
} // namespace Corvane
