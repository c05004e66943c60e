#pragma once
#include <limits>

namespace Orvel::ToolKit::Prefs {

/// One more than a stored count, which may be any number: the largest stays as it is.
constexpr int CountedUp(int count) { return count < std::numeric_limits<int>::max() ? count + 1 : count; }

} // namespace Orvel::ToolKit::Prefs
