#include "foundation/text/ConversionExtensions.h"

#include <algorithm>
#include <cctype>

namespace Orvel::ToolKit {

std::string_view Trim(std::string_view text) {
    constexpr const char* blanks = " \t\r\n\v\f";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    return text.substr(0, text.find_last_not_of(blanks) + 1);
}

std::optional<bool> Detail::ReadBool(std::string_view text) {
    auto lower = [](unsigned char letter) { return std::tolower(letter); };
    if (std::ranges::equal(text, std::string_view("true"), {}, lower)) return true;
    if (std::ranges::equal(text, std::string_view("false"), {}, lower)) return false;
    return std::nullopt;
}

} // namespace Orvel::ToolKit
