#pragma once
#include <algorithm>
#include <string_view>

namespace Corvane {

/// The text without the white space at its ends.
constexpr std::string_view Trim(std::string_view text) {
    constexpr const char* blanks = " \t\r\n\v\f";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    return text.substr(0, text.find_last_not_of(blanks) + 1);
}

} // namespace Corvane
