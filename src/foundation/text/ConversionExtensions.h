#pragma once
#include "corvane/core/Error.h"
#include "corvane/core/TextComparison.h"
#include "corvane/core/Trim.h"
#include "corvane/core/TypeName.h"
#include "corvane/system/DateTime.h"

#include <charconv>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>

namespace Orvel::ToolKit {

// Flags as they are kept where only whole numbers can be.
constexpr bool ToBool(int value) { return value != 0; }
constexpr int ToInt(bool value) { return value ? 1 : 0; }

/// The value, or the limit that it lies beyond. Unlike std::clamp it allows any limits; `min` goes first.
template<class T> constexpr T Clamp(T value, T min, T max) { return value < min ? min : value > max ? max : value; }

/// Reads a value the same way on every device; nothing when the text holds none, or one that is too large. A number
/// may have a sign, and unless it is whole, a point and an exponent; a truth value is True or False in any letter case.
/// Both may have white space around them. A text stays as it is, and a char is a text of one. A date has the general
/// format or that of ISO 8601.
template<class T> std::optional<T> TryFromText(std::string_view text) {
    if constexpr (std::same_as<T, std::string>) {
        return std::string(text);
    } else if constexpr (std::same_as<T, char>) {
        return text.size() == 1 ? std::optional(text[0]) : std::nullopt;
    } else if constexpr (std::same_as<T, Corvane::DateTime>) {
        if (auto iso = Corvane::LocalTime::ParseIso(Corvane::Trim(text))) return iso->Utc();
        return Corvane::DateTime::Parse(Corvane::Trim(text));
    } else if constexpr (std::same_as<T, bool>) {
        auto is = [&](const char* word) {
            return IsSameName(Corvane::Trim(text), word, Corvane::TextComparison::IgnoreCase);
        };
        return is("true") || is("false") ? std::optional(is("true")) : std::nullopt;
    } else {
        text = Corvane::Trim(text);
        if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
        T number{};
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
        return number;
    }
}
/// The same, but it throws.
template<class T> T FromText(std::string_view text) {
    if (std::optional<T> value = TryFromText<T>(text)) return *value;
    throw Corvane::Error("\"" + std::string(text) + "\" is no " + std::string(Corvane::NameOf<T>()));
}

} // namespace Orvel::ToolKit
