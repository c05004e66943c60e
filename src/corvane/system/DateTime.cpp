/*
 * Converts between a count of 100 ns ticks, calendar parts and text. Find turns parts into ticks
 * and rejects dates that don't exist; Parts goes the other way. ToText and Parse both walk a
 * format with EachField, and the ISO forms build on them, with fraction and zone handled apart.
 * LocalTime keeps local ticks and the minutes to subtract for universal time. The present time
 * comes from the world's Clock, which the two functions at the end set.
 */
#include "corvane/system/DateTime.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Error.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace Corvane {

namespace {

constexpr std::int64_t ticksPerSecond = Clock::TicksPerSecond;
constexpr std::int64_t ticksPerMinute = 60 * ticksPerSecond;
constexpr std::int64_t ticksPerDay = 24 * 60 * ticksPerMinute;
constexpr std::chrono::sys_days firstDay = std::chrono::year(1) / 1 / 1;
// chrono counts days from 1970, so firstDay lies at -719162; the minus sign makes this the ticks
// from year 1 to 1970.
constexpr std::int64_t unixStart = -std::int64_t(firstDay.time_since_epoch().count()) * ticksPerDay;

std::optional<DateTime> Find(const DateParts& p) {
    auto isWithin = [](int value, int end) { return value >= 0 && value < end; };
    // Ranges come first, as the chrono types take unsigned and small numbers. Month 0 and 30
    // February get past this and fail at date.ok().
    if (!isWithin(p.year - 1, 9999) || !isWithin(p.month, 13) || !isWithin(p.day, 32)) return std::nullopt;
    std::chrono::year_month_day date(std::chrono::year(p.year), std::chrono::month(unsigned(p.month)),
                                     std::chrono::day(unsigned(p.day)));
    if (!date.ok() || !isWithin(p.hour, 24) || !isWithin(p.minute, 60) || !isWithin(p.second, 60) ||
        !isWithin(p.millisecond, 1000))
        return std::nullopt;
    std::int64_t days = (std::chrono::sys_days(date) - firstDay).count();
    std::int64_t milliseconds = ((p.hour * 60 + p.minute) * 60 + p.second) * std::int64_t(1000) + p.millisecond;
    return DateTime{days * ticksPerDay + milliseconds * (ticksPerSecond / 1000)};
}

/// Takes the format apart: `visit` gets each letter with its number of repetitions, and stops the walk with false.
template<class Visit> bool EachField(std::string_view format, Visit visit) {
    while (!format.empty()) {
        // A run that reaches the end of the format gives npos, hence the min. "yyyy-MM" is visited
        // as y 4, - 1, M 2.
        std::size_t length = std::min(format.find_first_not_of(format[0]), format.size());
        if (!visit(format[0], length)) return false;
        format.remove_prefix(length);
    }
    return true;
}

// Pads but doesn't cut: 7 with length 2 gives 07, while 2024 with length 2 stays 2024.
std::string Digits(std::int64_t number, std::size_t length) {
    std::string digits = std::to_string(number);
    return digits.size() < length ? std::string(length - digits.size(), '0') + digits : digits;
}

constexpr std::size_t fractionDigits = 7;

std::string IsoWithoutZone(DateTime time) {
    std::string text = time.ToText("yyyy-MM-ddTHH:mm:ss.fffffff");
    // The point stops the trimming, so zeros of the seconds survive: 10:00:00.2500000 becomes
    // 10:00:00.25, and a whole second keeps a bare point for the next line to remove.
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text;
}

std::optional<DateTime> ParseIsoWithoutZone(std::string_view text) {
    if (auto date = DateTime::Parse(text, "yyyy-MM-dd")) return date;
    std::string format = "yyyy-MM-ddTHH:mm:ss";
    if (text.size() <= format.size() + 1) return DateTime::Parse(text, format);
    if (text.find_first_not_of("0123456789", format.size() + 1) != text.npos) return std::nullopt;
    format += ".fffffff";
    // Leaves as many f as the text has digits after the point, up to seven: a text of 22
    // characters, ending in .25, is read with .ff.
    format.resize(std::min(format.size(), text.size()));
    return DateTime::Parse(text.substr(0, format.size()), format); // what is finer than a tick is dropped
}

std::optional<int> MinutesAheadOf(std::string_view zone) {
    if (zone.empty() || zone == "Z") return 0;
    if (zone[0] == 'Z') return std::nullopt;
    // Parse takes 1 January of year 1 for the date that these formats lack. That is tick 0, so the
    // ticks are the span itself: -0330 gives 210 minutes, then -210.
    for (std::string_view format : {"HH:mm", "HHmm", "HH"})
        if (auto span = DateTime::Parse(zone.substr(1), format))
            return int(span->ticks / ticksPerMinute) * (zone[0] == '-' ? -1 : 1);
    return std::nullopt;
}

} // namespace

DateTime DateTime::UtcNow() { return {Time().utcNow}; }
DateTime DateTime::Now() { return {Time().utcNow + Time().localOffset}; }

DateTime DateTime::From(const DateParts& parts) {
    if (auto found = Find(parts)) return *found;
    throw Error("there is no such date and time");
}
DateTime DateTime::FromUnix(std::int64_t seconds) { return {unixStart + seconds * ticksPerSecond}; }

DateParts DateTime::Parts() const {
    // The division cuts towards zero, so the ticks must not be negative; ParseIso tests that
    // before it calls this.
    std::chrono::year_month_day date(firstDay + std::chrono::days(ticks / ticksPerDay));
    int milliseconds = int(ticks % ticksPerDay / (ticksPerSecond / 1000));
    int seconds = milliseconds / 1000;
    return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), seconds / 3600, seconds / 60 % 60,
            seconds % 60,     milliseconds % 1000};
}

double DateTime::SecondsSince(DateTime earlier) const { return double(ticks - earlier.ticks) / double(ticksPerSecond); }

std::string DateTime::ToText(std::string_view format) const {
    DateParts parts = Parts();
    std::string text;
    EachField(format, [&](char letter, std::size_t length) {
        switch (letter) {
        case 'y': text += Digits(parts.year, length); break;
        case 'M': text += Digits(parts.month, length); break;
        case 'd': text += Digits(parts.day, length); break;
        case 'H': text += Digits(parts.hour, length); break;
        // Hour 0 gives 12, 12 stays 12 and 13 gives 1.
        case 'h': text += Digits((parts.hour + 11) % 12 + 1, length); break;
        case 'm': text += Digits(parts.minute, length); break;
        case 's': text += Digits(parts.second, length); break;
        // Cut, not rounded: a quarter of a second is 2500000 ticks, of which "ff" shows 25.
        case 'f': text += Digits(ticks % ticksPerSecond, fractionDigits).substr(0, length); break;
        default: text.append(length, letter);
        }
        return true;
    });
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view format) {
    DateParts parts;
    int fraction = 0;
    bool isRead = EachField(format, [&](char letter, std::size_t length) {
        if (text.size() < length) return false;
        std::string_view field = text.substr(0, length);
        text.remove_prefix(length);
        int* part = letter == 'y'   ? &parts.year
                    : letter == 'M' ? &parts.month
                    : letter == 'd' ? &parts.day
                    : letter == 'H' ? &parts.hour
                    : letter == 'm' ? &parts.minute
                    : letter == 's' ? &parts.second
                    : letter == 'f' ? &fraction
                                    : nullptr;
        // Any other letter has to stand in the text just as it does in the format.
        if (!part) return letter != 'h' && field == std::string(length, letter);
        // Has to precede stoi, which would accept a sign or leading blanks and throw for letters.
        // Seven digits also fit an int.
        if (length > fractionDigits || field.find_first_not_of("0123456789") != field.npos) return false;
        std::string digits(field);
        // Fraction digits count from the left, so "25" means 2500000 ticks.
        if (part == &fraction) digits.resize(fractionDigits, '0');
        *part = std::stoi(digits);
        return true;
    });
    if (!isRead || !text.empty()) return std::nullopt;
    std::optional<DateTime> found = Find(parts);
    // DateParts goes no finer than milliseconds, so the fraction is added as ticks.
    if (found) found->ticks += fraction;
    return found;
}

std::string DateTime::ToIsoText() const { return IsoWithoutZone(*this) + 'Z'; }

LocalTime LocalTime::Now() { return {DateTime::Now(), int(Time().localOffset / ticksPerMinute)}; }
DateTime LocalTime::Utc() const { return {time.ticks - minutesAhead * ticksPerMinute}; }

std::string LocalTime::ToIsoText() const {
    // The sign is written apart because Parts needs ticks that aren't negative: -210 minutes
    // become - and 03:30.
    DateTime span{std::abs(minutesAhead) * ticksPerMinute};
    return IsoWithoutZone(time) + (minutesAhead < 0 ? '-' : '+') + span.ToText("HH:mm");
}

std::optional<LocalTime> LocalTime::ParseIso(std::string_view text) {
    // Starting at the T keeps the hyphens of the date from being taken for a zone. Without a T the
    // whole text counts as a date.
    std::size_t zone = std::min(text.find_first_of("Z+-", text.find('T')), text.size());
    std::optional<DateTime> time = ParseIsoWithoutZone(text.substr(0, zone));
    std::optional<int> minutesAhead = MinutesAheadOf(text.substr(zone));
    if (!time || !minutesAhead) return std::nullopt;
    LocalTime read{*time, *minutesAhead};
    // 00:30 on the first day at +01:00 would lie 30 minutes before tick 0. That test must come
    // before Parts; Find then rejects year 10000 at the other end.
    if (read.Utc().ticks < 0 || !Find(read.Utc().Parts())) return std::nullopt; // beyond the ends of the calendar
    return read;
}

void SetToDeviceTime(Clock& clock) {
    using namespace std::chrono;
    auto sinceUnixStart = system_clock::now().time_since_epoch();
    clock.utcNow =
        unixStart + duration_cast<duration<std::int64_t, std::ratio<1, ticksPerSecond>>>(sinceUnixStart).count();
    std::time_t seconds = duration_cast<std::chrono::seconds>(sinceUnixStart).count();
    std::tm local{};
    // Gives the offset in force at this moment, daylight saving included; the clock keeps it until
    // it is set again.
    localtime_r(&seconds, &local);
    clock.localOffset = local.tm_gmtoff * ticksPerSecond;
}

void SetToFixedTime(Clock& clock) {
    clock.utcNow = DateTime::From({.year = 2024, .month = 6, .day = 3, .hour = 10}).ticks;
    clock.localOffset = 0;
}

} // namespace Corvane
