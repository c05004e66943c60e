#include "corvane/core/EnumNames.h"

#include <algorithm>

namespace Corvane {

std::string_view EnumMember::Name() const {
    auto entry = std::ranges::find(names, value, &EnumName::value);
    return entry == names.end() ? std::string_view() : entry->name;
}

std::string EnumMember::Text() const {
    std::string_view name = Name();
    return name.empty() ? std::to_string(value) : std::string(name);
}

} // namespace Corvane
