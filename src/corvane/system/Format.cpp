/*
 * Puts values into texts without regard to the device's language. FormatList copies the text and
 * hands what stands between braces to PlaceText, which picks the value by its number, lets
 * FormatValue::ToText write it and fills up the width. ToText chooses a ValueText by the type
 * held, and numbers go on to NumberText. Rounding works on the written decimal digits, not on the
 * binary value. Malformed places and unknown number formats throw an Error.
 */
#include "corvane/system/Format.h"

#include "corvane/core/Error.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <optional>

namespace Corvane {

namespace {

template<class Number, class... Form> std::string Written(Number number, Form... form) {
    // Tiny numbers need even more room: 5e-324 without an exponent takes 326 characters. to_chars
    // writes no closing zero, so its end pointer gives the length.
    char text[400]; // the longest double has 309 digits before the point
    return std::string(text, std::to_chars(text, std::end(text), number, form...).ptr);
}

/// All digits, without an exponent.
template<class Number> std::string Plain(Number number) {
    if constexpr (std::is_integral_v<Number>)
        return Written(number);
    else if (std::isnan(number))
        return "NaN";
    else if (std::isinf(number))
        return number < 0 ? "-Infinity" : "Infinity";
    else
        return Written(number, std::chars_format::fixed);
}

template<class Number> std::string Shortest(Number number) {
    if constexpr (std::is_floating_point_v<Number>) {
        Number size = std::abs(number);
        // Zero is excluded because it lies below the lower limit and would come out as 0e+00. 1e15
        // is written 1e+15, while 0.00001 still has no exponent.
        if (std::isfinite(number) && size != 0 && (size < Number(1e-5) || size >= Number(1e15)))
            return Written(number, std::chars_format::scientific);
    }
    return Plain(number);
}

/// Adds one to the last digit of a decimal number.
void CountUp(std::string& digits) {
    // Carries from right to left past the point: 0.99 becomes 1.00. If each digit was a 9, a new 1
    // goes in front, as from 9.9 to 10.0.
    for (std::size_t i = digits.size(); i-- > 0;) {
        if (digits[i] == '.') continue;
        if (digits[i] != '9') return void(++digits[i]);
        digits[i] = '0';
    }
    digits.insert(0, "1");
}

/// Rounds what people would read without a format, so that 0.15 becomes 0.2 although the nearest float is below it.
template<class Number> std::string Decimals(Number number, std::size_t decimals) {
    std::string digits = Plain(number);
    if (!std::isdigit(digits.back())) return digits; // infinite, or no number
    bool isNegative = digits[0] == '-';
    if (isNegative) digits.erase(0, 1);
    std::size_t point = std::min(digits.find('.'), digits.size());
    if (point == digits.size()) digits += '.';
    // For 0.15 and one decimal the point is at 1 and the length is 3, so the digit 5 at place 3
    // decides: 0.1 is kept and counted up to 0.2. With no decimals the point stays until after the
    // rounding. Shorter numbers get zeros instead.
    std::size_t length = point + 1 + decimals;
    bool roundsUp = digits.size() > length && digits[length] >= '5';
    digits.resize(length, '0');
    if (roundsUp) CountUp(digits);
    if (digits.back() == '.') digits.pop_back();
    // Keeps a number that rounds to nothing from showing a sign: -0.04 with one decimal is 0.0.
    bool isZero = digits.find_first_not_of("0.") == digits.npos;
    return isNegative && !isZero ? "-" + digits : digits;
}

/// Zeros in front until there are so many digits before the point.
std::string Padded(std::string number, std::size_t digits) {
    // The sign is not counted and stays in front: -5 with three digits is -005.
    std::size_t begin = number.starts_with('-');
    std::size_t present = std::min(number.find('.'), number.size()) - begin;
    if (present < digits) number.insert(begin, digits - present, '0');
    return number;
}

// Goes from the point to the left, so places still to come don't shift: 1234567.50 gets a comma at
// 4, then at 1. Counting from behind the sign keeps -123 from becoming -,123.
std::string WithThousands(std::string number) {
    std::size_t begin = number.starts_with('-');
    std::size_t place = std::min(number.find('.'), number.size());
    while (place > begin + 3) number.insert(place -= 3, ",");
    return number;
}

// Negative numbers appear as their two's complement: -1 held in 64 bits gives sixteen F.
template<class Number> std::string Hexadecimal(Number number, std::size_t digits) {
    std::string text = Written(std::make_unsigned_t<Number>(number), 16);
    std::ranges::transform(text, text.begin(), [](char c) { return c >= 'a' ? char(c - 'a' + 'A') : c; });
    return Padded(std::move(text), digits);
}

// Nothing for a count above 99 or with anything but digits, which makes NumberText throw; "F"
// alone takes the default.
std::optional<std::size_t> ToCount(std::string_view digits, std::size_t otherwise) {
    if (digits.empty()) return otherwise;
    std::size_t count = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), count);
    if (error != std::errc() || end != digits.data() + digits.size() || count > 99) return std::nullopt;
    return count;
}

template<class Number> std::string NumberText(Number number, std::string_view format) {
    if (format.empty()) return Shortest(number);
    if (format[0] == '0' && format.find_first_not_of("0.") == format.npos) {
        // "00.00" has its point at 2 and two decimals, so 3.14159 becomes 3.14 and then 03.14.
        std::size_t point = std::min(format.find('.'), format.size());
        std::size_t decimals = point == format.size() ? 0 : format.size() - point - 1;
        return Padded(Decimals(number, decimals), point);
    }
    bool hasDecimals = format[0] == 'F' || format[0] == 'N';
    if (auto count = ToCount(format.substr(1), hasDecimals ? 2 : 1)) {
        if (format[0] == 'F') return Decimals(number, *count);
        if (format[0] == 'N') return WithThousands(Decimals(number, *count));
        // Has to be decided at compile time, as Hexadecimal can't be built for floating-point
        // numbers. With D or X these reach the throw below.
        if constexpr (std::is_integral_v<Number>) {
            if (format[0] == 'D') return Padded(Written(number), *count);
            if (format[0] == 'X') return Hexadecimal(number, *count);
        }
    }
    throw Error("a number can't be written as \"" + std::string(format) + "\"");
}

std::string ValueText(std::string_view text, std::string_view) { return std::string(text); }
std::string ValueText(DateTime time, std::string_view format) {
    return time.ToText(format.empty() ? DateTime::generalFormat : format);
}
std::string ValueText(EnumMember member, std::string_view) { return member.Text(); }
std::string ValueText(TimeSpan span, std::string_view) {
    using namespace std::chrono;
    // The sign is written once and the parts are taken without it: -36 hours give -1.12:00:00.
    std::string text = span < TimeSpan(0) ? "-" : "";
    if (auto whole = abs(duration_cast<days>(span)).count()) text += std::to_string(whole) + ".";
    hh_mm_ss parts(abs(span % days(1)));
    text += Format("{0:00}:{1:00}:{2:00}", parts.hours().count(), parts.minutes().count(), parts.seconds().count());
    if (auto fraction = parts.subseconds().count()) text += Format(".{0:0000000}", fraction);
    return text;
}
template<class Number>
    requires std::is_arithmetic_v<Number>
std::string ValueText(Number number, std::string_view format) {
    return NumberText(number, format);
}

/// What stands between two braces: number[,width][:format].
std::string PlaceText(std::string_view place, std::span<const FormatValue> values) {
    std::size_t colon = std::min(place.find(':'), place.size());
    // Without a colon, colon + 1 would lie past the end and substr would throw, hence the min.
    std::string_view format = place.substr(std::min(colon + 1, place.size()));
    const char *begin = place.data(), *end = begin + colon;
    std::size_t number = 0;
    int width = 0;
    auto read = std::from_chars(begin, end, number);
    if (read.ec == std::errc() && read.ptr != end && *read.ptr == ',') read = std::from_chars(read.ptr + 1, end, width);
    // Number and width must use up all that precedes the colon, so a blank as in "{0 }" is an
    // error too.
    if (read.ec != std::errc() || read.ptr != end || width < -1000 || width > 1000)
        throw Error("{" + std::string(place) + "} is no place for a value");
    if (number >= values.size()) throw Error("there is no value for {" + std::string(place) + "}");

    std::string text = values[number].ToText(format);
    std::size_t length = std::size_t(std::abs(width));
    // Width 5 turns "abc" into two blanks and abc, -5 puts them behind; longer texts are not cut.
    if (text.size() < length) text.insert(width > 0 ? 0 : text.size(), length - text.size(), ' ');
    return text;
}

} // namespace

std::string FormatValue::ToText(std::string_view format) const {
    return std::visit([&](const auto& each) { return ValueText(each, format); }, value);
}

std::string FormatList(std::string_view text, std::span<const FormatValue> values) {
    if (values.empty()) return std::string(text);
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        if (c != '{' && c != '}') {
            result += c;
        } else if (i + 1 < text.size() && text[i + 1] == c) {
            result += c;
            ++i;
        } else {
            // A closing brace that isn't doubled gets npos here, so it fails with the same error
            // as an opening one without an end.
            std::size_t end = c == '{' ? text.find('}', i) : text.npos;
            if (end == text.npos) throw Error("a single brace in \"" + std::string(text) + "\"");
            result += PlaceText(text.substr(i + 1, end - i - 1), values);
            // Stops on the closing brace; the loop's own step then passes it.
            i = end;
        }
    }
    return result;
}

} // namespace Corvane
