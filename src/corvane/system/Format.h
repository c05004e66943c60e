#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/system/DateTime.h"

#include <chrono>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Corvane {

/// A stretch of time in the steps of a DateTime.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

/// A value on its way into a text. It refers to texts, so they have to outlive it.
class FormatValue {
public:
    FormatValue(std::string_view text) : value(text) {}
    FormatValue(const std::string& text) : value(text) {}
    FormatValue(const char* text) : value(std::string_view(text ? text : "")) {}
    FormatValue(bool flag) : value(std::string_view(flag ? "True" : "False")) {}
    FormatValue(std::signed_integral auto number) : value(std::int64_t(number)) {}
    FormatValue(std::unsigned_integral auto number) : value(std::uint64_t(number)) {}
    FormatValue(float number) : value(number) {}
    FormatValue(double number) : value(number) {}
    FormatValue(DateTime time) : value(time) {}
    template<class E>
        requires std::is_enum_v<E>
    FormatValue(E member) : value(EnumMember(member)) {}
    /// As 1.02:03:04.5000000: days and fraction only where there are any.
    template<class Number, class Period> FormatValue(std::chrono::duration<Number, Period> span)
        : value(std::chrono::duration_cast<TimeSpan>(span)) {}
    /// Nothing, when there is none.
    template<class T> FormatValue(const std::optional<T>& maybe) : FormatValue("") {
        if (maybe) *this = FormatValue(*maybe);
    }

    /// The same on every device, whatever its language. Formats are
    ///   for numbers: F2 (decimals), N2 (these with commas between thousands), D3 (digits at least), X6 (hexadecimal),
    ///                or the digits shown at least, as in 0.00 and 00;
    ///   for dates:   those of DateTime::ToText.
    /// Without one, a number is written by the shortest text that reads as the same number again. Texts and truth
    /// values take no notice of a format; a number throws for one that it doesn't know.
    std::string ToText(std::string_view format = {}) const;

private:
    // Only plain data, as the compiler takes long over any other variant, and hundreds of files have this one.
    std::variant<std::string_view, std::int64_t, std::uint64_t, float, double, DateTime, TimeSpan, EnumMember> value;
};

/// Puts values into a text: Format("{0} has {1:F2}", name, share). Each place is {number}, {number:format} or, with a
/// width that blanks fill up, {number,width}; a negative width puts them behind. {{ and }} are plain braces. Throws for
/// a place without a value and for a single brace. A text without any values comes out unchanged.
std::string FormatList(std::string_view text, std::span<const FormatValue> values);

template<std::convertible_to<FormatValue>... Values>
std::string Format(std::string_view text, const Values&... values) {
    if constexpr (sizeof...(Values) == 0) {
        return std::string(text);
    } else {
        const FormatValue list[] = {values...};
        return FormatList(text, list);
    }
}

} // namespace Corvane
