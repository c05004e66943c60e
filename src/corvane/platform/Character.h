#pragma once
#include <string_view>

namespace Corvane {

/// What Unicode says of one character of a UTF-8 text. A byte that isn't UTF-8 is a character of its own, and an empty
/// text has one of no bytes.
struct Character {
    std::size_t bytes = 0;
    bool isMark = false;  // belongs to the character before it, as an accent does
    bool isBlank = false; // any white space, tabs and line breaks too
};

Character FirstCharacter(std::string_view text);
Character LastCharacter(std::string_view text);

} // namespace Corvane
