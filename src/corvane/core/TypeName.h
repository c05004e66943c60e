#pragma once
#include <string_view>

namespace Corvane {

/// The full name of a type, its namespaces included, as log lines and errors show it.
template<class T> constexpr std::string_view FullNameOf() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.rfind(']'));
}

namespace Detail {
/// Where the last name begins; what stands in template arguments doesn't count.
constexpr std::size_t LastName(std::string_view full) {
    std::size_t colons = full.substr(0, full.find('<')).rfind("::");
    return colons == std::string_view::npos ? 0 : colons + 2;
}
} // namespace Detail

/// The name of a type without its namespaces.
template<class T> constexpr std::string_view NameOf() {
    return FullNameOf<T>().substr(Detail::LastName(FullNameOf<T>()));
}

/// The namespace that the type of a full name is in, or nothing.
constexpr std::string_view ModuleOf(std::string_view fullName) {
    std::size_t name = Detail::LastName(fullName);
    return fullName.substr(0, name ? name - 2 : 0);
}

} // namespace Corvane
