/*
 * Trims, tests and splits text without copying it, so the results are valid only as long as the
 * characters they look into.
 */
#include "scenario/text/StringExtensions.h"

#include "corvane/platform/Character.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

std::string_view TrimBlanks(std::string_view text) {
    // Cuts by the size of the character, since a blank can take more than one byte.
    for (Character first; (first = FirstCharacter(text)).isBlank;) text.remove_prefix(first.bytes);
    for (Character last; (last = LastCharacter(text)).isBlank;) text.remove_suffix(last.bytes);
    return text;
}

bool IsScenarioComment(std::string_view text) { return TrimBlanks(text).find_first_of(CommentCharacters) == 0; }

std::vector<std::string_view> SplitWords(std::string_view text) {
    std::vector<std::string_view> words;
    for (std::size_t begin, end = 0; (begin = text.find_first_not_of(Delimiters, end)) != text.npos;) {
        // After the last word `end` is npos: substr takes the rest, and the next search finds
        // nothing.
        end = text.find_first_of(Delimiters, begin);
        words.push_back(text.substr(begin, end - begin));
    }
    return words;
}

} // namespace Orvel::ToolKit::Scenario
