/*
 * Reads a colour in web notation. A name is first replaced by its hex digits, so that names and
 * digits take the same path. The digits become one 32-bit number, from which the four channels are
 * cut.
 */
#include "graphics/color/HtmlColor.h"

#include "corvane/core/TextComparison.h"

#include <charconv>

namespace Orvel::ToolKit::Utilities {

using namespace Corvane;

static std::string_view DigitsOf(std::string_view text) {
    static constexpr std::pair<std::string_view, std::string_view> named[] = {
        {"black", "000000"},  {"silver", "C0C0C0"}, {"gray", "808080"},   {"grey", "808080"},    {"white", "FFFFFF"},
        {"maroon", "800000"}, {"red", "FF0000"},    {"purple", "800080"}, {"fuchsia", "FF00FF"}, {"magenta", "FF00FF"},
        {"green", "008000"},  {"lime", "00FF00"},   {"olive", "808000"},  {"yellow", "FFFF00"},  {"orange", "FFA500"},
        {"navy", "000080"},   {"blue", "0000FF"},   {"teal", "008080"},   {"aqua", "00FFFF"},    {"cyan", "00FFFF"}};
    if (text.starts_with('#')) return text.substr(1);
    for (auto [name, digits] : named)
        if (IsSameName(name, text, TextComparison::IgnoreCase)) return digits;
    // Empty digits fail the caller's check of the length, so an unknown name gives no colour.
    return {};
}

std::optional<Color> ParseHtmlColor(std::string_view text) {
    const std::string_view digits = DigitsOf(text);
    if (digits.size() != 6 && digits.size() != 8) return std::nullopt;
    std::uint32_t value = 0;
    // Parsing stops at the first character that is no hex digit, so it must have reached the end.
    // Eight digits just fit into 32 bits.
    if (std::from_chars(digits.begin(), digits.end(), value, 16).ptr != digits.end()) return std::nullopt;
    // Without digits for the opacity the colour is opaque: FFA500 becomes FFA500FF, whose highest
    // byte, FF, is red.
    if (digits.size() == 6) value = value << 8 | 0xFF;
    auto byte = [&](int place) { return int(value >> 8 * place & 0xFF); };
    return Color(Color32(byte(3), byte(2), byte(1), byte(0)));
}

} // namespace Orvel::ToolKit::Utilities
