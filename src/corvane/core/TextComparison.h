#pragma once
#include <string_view>

namespace Corvane {

enum class TextComparison { Exact, IgnoreCase };

/// For names in code and data: only the letters A to Z have two cases here.
bool IsSameName(std::string_view a, std::string_view b, TextComparison comparison);

} // namespace Corvane
