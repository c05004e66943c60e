/*
 * Reads one UTF-8 character at either end of a text and sorts it by its Unicode category, which
 * HarfBuzz supplies. LastCharacter only looks for where the last one begins and leaves the
 * decoding to FirstCharacter.
 */
#include "corvane/platform/Character.h"

#include <algorithm>
#include <bit>
#include <hb.h>

namespace Corvane {

static bool Continues(char byte) { return (byte & 0xC0) == 0x80; }

Character FirstCharacter(std::string_view text) {
    if (text.empty()) return {};
    const auto lead = static_cast<unsigned char>(text[0]);
    if (lead < 0x80) return {.bytes = 1, .isBlank = lead == ' ' || (lead >= '\t' && lead <= '\r')};

    // The leading one bits give the length: 0xE2 gives 3. A stray continuation byte gives 1 and is
    // refused below.
    const auto bytes = std::size_t(std::countl_one(lead));
    if (bytes < 2 || bytes > 4 || bytes > text.size() || !std::ranges::all_of(text.substr(1, bytes - 1), Continues))
        return {.bytes = 1};
    // The shift binds before the mask. E2 82 AC starts as 2, then becomes 0x82 and 0x20AC.
    hb_codepoint_t code = lead & 0x7F >> bytes;
    for (char byte : text.substr(1, bytes - 1)) code = code << 6 | (byte & 0x3F);

    constexpr hb_codepoint_t nextLine = 0x85; // a control character, like the tab
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), code)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK: return {.bytes = bytes, .isMark = true};
    case HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR:
    case HB_UNICODE_GENERAL_CATEGORY_LINE_SEPARATOR:
    case HB_UNICODE_GENERAL_CATEGORY_PARAGRAPH_SEPARATOR: return {.bytes = bytes, .isBlank = true};
    default: return {.bytes = bytes, .isBlank = code == nextLine};
    }
}

Character LastCharacter(std::string_view text) {
    if (text.empty()) return {};
    std::size_t bytes = 1;
    while (bytes < 4 && bytes < text.size() && Continues(text[text.size() - bytes])) ++bytes;
    const Character last = FirstCharacter(text.substr(text.size() - bytes));
    // In "a" followed by 0x80 two bytes are tried but "a" takes only one, so the last byte stands
    // alone.
    return last.bytes == bytes ? last : Character{.bytes = 1};
}

} // namespace Corvane
