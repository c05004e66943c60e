#include "corvane/core/TextComparison.h"

#include <algorithm>

namespace Corvane {

bool IsSameName(std::string_view a, std::string_view b, TextComparison comparison) {
    if (comparison == TextComparison::Exact) return a == b;
    auto lower = [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; };
    return std::ranges::equal(a, b, {}, lower, lower);
}

} // namespace Corvane
