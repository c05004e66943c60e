/*
 * Edits names and texts on their own copies, so the caller's string stays as it is.
 */
#include "framework/extensions/StringExtensions.h"

namespace Orvel::Template::Vizu {

std::string ReplaceCloneSuffix(std::string text) {
    for (auto at = text.find(CloneSuffix); at != text.npos; at = text.find(CloneSuffix, at))
        text.erase(at, CloneSuffix.size());
    return text;
}

std::string Truncate(std::string text, std::size_t maxLength) {
    std::size_t characters = 0;
    for (std::size_t at = 0; at < text.size(); ++at) {
        bool begins = (text[at] & 0xC0) != 0x80; // the other bytes of a character all look like this
        // For "né!" and 2, the third beginning is "!" at byte 3, so "né" is returned whole.
        if (begins && characters++ == maxLength) return text.substr(0, at);
    }
    return text;
}

} // namespace Orvel::Template::Vizu
