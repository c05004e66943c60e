#pragma once
#include "corvane/math/Color.h"

#include <optional>
#include <string_view>

namespace Orvel::ToolKit::Utilities {

/// #RRGGBB, #RRGGBBAA, or the name of one of the web's basic colours in any letter case. Nothing for any other text.
std::optional<Corvane::Color> ParseHtmlColor(std::string_view text);

} // namespace Orvel::ToolKit::Utilities
