#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

struct Clock;

/// A date and time as people read it.
struct DateParts {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;

    friend bool operator==(const DateParts&, const DateParts&) = default;
};

/// A date and time in steps of 100 ns since the beginning of year 1. Whether it is universal or local time, its owner
/// knows.
struct DateTime {
    std::int64_t ticks = 0;

    /// By the clock of the running world, so it stands still within a frame.
    static DateTime UtcNow();
    static DateTime Now(); // the device's local time

    /// Throws for a date that no calendar has.
    static DateTime From(const DateParts& parts);
    static DateTime FromUnix(std::int64_t seconds);

    DateParts Parts() const;
    double SecondsSince(DateTime earlier) const;

    /// Formats are made of yyyy, MM, dd, HH (hh: 1 to 12), mm, ss and f to fffffff for the fraction of the second; all
    /// else stands for itself.
    static constexpr std::string_view generalFormat = "MM/dd/yyyy HH:mm:ss";
    std::string ToText(std::string_view format = generalFormat) const;
    /// Reads exactly this format, blanks included; nothing for any other text or for a date that no calendar has. A
    /// format with hh can't be read, since it doesn't say which half of the day it means.
    static std::optional<DateTime> Parse(std::string_view text, std::string_view format = generalFormat);
    /// Universal time by ISO 8601, with as much of the fraction as there is: 2024-06-03T10:00:00.25Z.
    std::string ToIsoText() const;

    friend auto operator<=>(const DateTime&, const DateTime&) = default;
};

/// A local date and time that knows how far it is from universal time.
struct LocalTime {
    DateTime time;
    int minutesAhead = 0;

    static LocalTime Now();
    DateTime Utc() const;

    /// By ISO 8601: 2024-06-03T12:00:00.25+02:00.
    std::string ToIsoText() const;
    /// Reads that form, also with Z, +0200 or +02 at its end, or a date alone. Without a zone it is universal time.
    /// Nothing for any other text.
    static std::optional<LocalTime> ParseIso(std::string_view text);

    friend bool operator==(const LocalTime&, const LocalTime&) = default;
};

/// Sets the clock's date and time zone to those of the device. The application does so when it starts and when it comes
/// back from a pause.
void SetToDeviceTime(Clock& clock);
/// The same moment in each run, in universal time: for whatever has to be repeatable.
void SetToFixedTime(Clock& clock);

} // namespace Corvane
