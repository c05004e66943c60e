#pragma once
#include <string_view>
#include <vector>

namespace Orvel::ToolKit::Scenario {

inline constexpr std::string_view CommentCharacters = "@!'/*\\\"$%^;&~";
inline constexpr std::string_view Delimiters = " \r\n\t";

/// The text without the white space at its ends, of whatever kind.
std::string_view TrimBlanks(std::string_view text);
/// Whether its first visible character is one of the `CommentCharacters`.
bool IsScenarioComment(std::string_view text);
/// What stands between the `Delimiters`, without empty parts; they look into the text.
std::vector<std::string_view> SplitWords(std::string_view text);

} // namespace Orvel::ToolKit::Scenario
