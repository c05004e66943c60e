#include "foundation/text/Base64.h"

#include "corvane/core/Error.h"

namespace Orvel::ToolKit {

static constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string ToBase64(std::string_view bytes) {
    std::string text;
    unsigned bits = 0, count = 0;
    for (unsigned char byte : bytes) {
        bits = (bits & 0xFF) << 8 | byte;
        for (count += 8; count >= 6; count -= 6) text += alphabet[bits >> (count - 6) & 63];
    }
    if (count > 0) text += alphabet[bits << (6 - count) & 63];
    while (text.size() % 4 != 0) text += '=';
    return text;
}

std::string FromBase64(std::string_view text) {
    std::string letters(text);
    std::erase_if(letters, [](char letter) { return std::string_view(" \t\r\n").find(letter) != std::string::npos; });
    if (letters.size() % 4 != 0) throw Corvane::Error("the Base64 text isn't whole");
    for (int i = 0; i < 2 && letters.ends_with('='); ++i) letters.pop_back();

    std::string bytes;
    unsigned bits = 0, count = 0;
    for (char letter : letters) {
        const std::size_t value = alphabet.find(letter);
        if (value == alphabet.npos) throw Corvane::Error("the text is no Base64");
        bits = (bits & 0xFF) << 6 | unsigned(value);
        if ((count += 6) >= 8) bytes += char(bits >> (count -= 8));
    }
    return bytes;
}

} // namespace Orvel::ToolKit
