#include "foundation/text/StringExtensions.h"

#include <algorithm>

namespace Orvel::ToolKit {

using Corvane::DateTime;

std::string WithTime(std::string_view message) {
    return DateTime::Now().ToText(UtcDateTimeFormat).append(": ").append(message);
}
DateTime ToUtcDateTime(std::string_view text) {
    return DateTime::Parse(text, UtcDateTimeFormat).value_or(DateTime::UtcNow());
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

std::vector<std::string> SplitLines(std::string_view text, bool removeEmpty) {
    std::vector<std::string> lines;
    while (true) {
        std::size_t end = std::min(text.find_first_of("\r\n"), text.size());
        if (end > 0 || !removeEmpty) lines.emplace_back(text.substr(0, end));
        if (end == text.size()) return lines;
        bool isPair = end + 1 < text.size() && (text[end] == '\r' ? '\n' : '\r') == text[end + 1];
        text.remove_prefix(end + (isPair ? 2 : 1));
    }
}

std::string Slice(std::string_view text, int start, int end) {
    std::vector<std::size_t> letters; // where each of them begins
    for (std::size_t i = 0; i < text.size(); ++i)
        if ((text[i] & 0xC0) != 0x80) letters.push_back(i);
    const IndexRange range(start, end, letters.size());
    letters.push_back(text.size());
    const std::size_t first = letters[std::size_t(range.first)];
    return std::string(text.substr(first, letters[std::size_t(range.last)] - first));
}

namespace {

using Letters = std::ctype<wchar_t>;
using Bytes = std::codecvt<wchar_t, char, std::mbstate_t>;

/// The rules for the letters of all languages. The standard's classic locale knows only those of English.
const std::locale& AllLetters() {
    static const std::locale letters("C.UTF-8");
    return letters;
}

/// Changes up to `limit` letters; what is no UTF-8 stays as it is.
std::string ChangeCase(std::string_view text, const std::locale& culture, wchar_t (Letters::*change)(wchar_t) const,
                       std::size_t limit) {
    const auto& bytes = std::use_facet<Bytes>(AllLetters());
    const auto& letters = std::use_facet<Letters>(culture == std::locale::classic() ? AllLetters() : culture);
    std::string changed;
    while (!text.empty() && limit-- > 0) {
        wchar_t letter;
        wchar_t* letterEnd;
        const char* rest;
        std::mbstate_t reading{}, writing{};
        bytes.in(reading, text.begin(), text.end(), rest, &letter, &letter + 1, letterEnd);
        if (letterEnd == &letter) break;
        letter = (letters.*change)(letter);

        char written[4];
        char* writtenEnd;
        const wchar_t* next;
        bytes.out(writing, &letter, &letter + 1, next, written, written + sizeof written, writtenEnd);
        changed.append(written, writtenEnd);
        text.remove_prefix(std::size_t(rest - text.begin()));
    }
    return changed.append(text);
}

} // namespace

bool Contains(std::string_view text, std::string_view value, TextComparison comparison) {
    if (comparison == TextComparison::Exact) return text.find(value) != text.npos;
    auto fold = [](std::string_view any) { return ChangeCase(any, std::locale(), &Letters::tolower, any.size()); };
    return fold(text).find(fold(value)) != std::string::npos;
}

std::string ToLowerInvariant(std::string_view text) {
    return ChangeCase(text, std::locale::classic(), &Letters::tolower, text.size());
}

std::string Capitalize(std::string_view text, const std::locale& culture) {
    return ChangeCase(text, culture, &Letters::toupper, 1);
}
std::string Uncapitalize(std::string_view text, const std::locale& culture) {
    return ChangeCase(text, culture, &Letters::tolower, 1);
}

} // namespace Orvel::ToolKit
