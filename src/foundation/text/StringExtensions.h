#pragma once
#include "corvane/core/TextComparison.h"
#include "corvane/system/DateTime.h"
#include "foundation/collections/IndexRange.h"

#include <filesystem>
#include <locale>
#include <string>
#include <string_view>
#include <vector>

namespace Orvel::ToolKit {

// Texts are UTF-8; an absent text is an empty one.

/// The form of all time stamps that are stored or logged.
inline constexpr std::string_view UtcDateTimeFormat = "yyyy.MM.dd HH:mm:ss.fff";

/// The local time, ": " and the message.
std::string WithTime(std::string_view message);
/// Reads a time stamp of the form above; the present time when the text is none.
Corvane::DateTime ToUtcDateTime(std::string_view text);

/// The lines of a text, however they end: \r\n, \n\r, \n and \r each are one line break.
std::vector<std::string> SplitLines(std::string_view text, bool removeEmpty = false);

/// What stands between the separators, empty parts too; they look into the text.
std::vector<std::string_view> Split(std::string_view text, char separator);

/// The letters from `start` to before `end`; positions below 0 count from the end.
std::string Slice(std::string_view text, int start, int end = ToEnd);

using Corvane::TextComparison;
bool Contains(std::string_view text, std::string_view value, TextComparison comparison = TextComparison::Exact);

/// The text with its first letter in upper or lower case, by the rules of a culture where it has its own.
std::string Capitalize(std::string_view text, const std::locale& culture = std::locale());
std::string Uncapitalize(std::string_view text, const std::locale& culture = std::locale());
inline std::string CapitalizeInvariant(std::string_view text) { return Capitalize(text, std::locale::classic()); }
inline std::string UncapitalizeInvariant(std::string_view text) { return Uncapitalize(text, std::locale::classic()); }
/// The whole text in lower case, the same on every device.
std::string ToLowerInvariant(std::string_view text);

/// The text, or another one for an empty text.
inline std::string Or(std::string_view text, std::string_view another) {
    return std::string(text.empty() ? another : text);
}
/// The text as analytics want it: nothing is "none".
inline std::string ToCorvaneAnalytics(std::string_view value) { return Or(value, "none"); }
/// The path with "/" between its parts, whatever the platform.
inline std::string CorvaneStylePath(const std::filesystem::path& path) { return path.generic_string(); }

} // namespace Orvel::ToolKit
