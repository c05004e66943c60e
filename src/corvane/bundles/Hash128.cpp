/*
 * Writes a hash as four words of eight digits, words[0] first, and reads it back. OfVersion(5)
 * gives 31 zeros and a 5.
 */
#include "corvane/bundles/Hash128.h"

#include <charconv>
#include <cstdio>

namespace Corvane {

constexpr std::size_t DigitsOfWord = 8;

std::string Hash128::ToText() const {
    char text[4 * DigitsOfWord + 1];
    std::snprintf(text, sizeof text, "%08x%08x%08x%08x", words[0], words[1], words[2], words[3]);
    return text;
}

std::optional<Hash128> Hash128::Parse(std::string_view text) {
    Hash128 hash;
    if (text.size() != hash.words.size() * DigitsOfWord) return std::nullopt;
    for (std::uint32_t& word : hash.words) {
        const char* end = text.data() + DigitsOfWord;
        // from_chars stops at the first character that is no hexadecimal digit, so a sign or "0x"
        // fails too.
        if (std::from_chars(text.data(), end, word, 16).ptr != end) return std::nullopt;
        text.remove_prefix(DigitsOfWord);
    }
    return hash;
}

} // namespace Corvane
