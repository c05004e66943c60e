#pragma once
#include <optional>
#include <string_view>
#include <vector>

namespace Orvel::ToolKit::App {

/// The numbers of a version as they are written. They compare as versions do: 1.3 is older than 1.3.0.
using VersionNumber = std::vector<int>;

/// Two to four numbers, none below 0, with points between them; nothing for any other text.
std::optional<VersionNumber> ParseVersionNumber(std::string_view text);

} // namespace Orvel::ToolKit::App
