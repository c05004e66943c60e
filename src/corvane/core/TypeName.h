#pragma once
#include <string_view>

namespace Corvane {

namespace Detail {
template<class T> consteval std::string_view FindFullName() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    return text.substr(0, text.rfind(']'));
}

/// Where the last name begins; what stands in template arguments doesn't count.
constexpr std::size_t LastName(std::string_view full) {
    std::size_t colons = full.substr(0, full.find('<')).rfind("::");
    return colons == std::string_view::npos ? 0 : colons + 2;
}

// Constants, so that the compiler finds each name once a file, and the program never.
template<class T> constexpr std::string_view fullName = FindFullName<T>();
template<class T> constexpr std::string_view name = fullName<T>.substr(LastName(fullName<T>));
} // namespace Detail

/// The full name of a type, its namespaces included, as log lines and errors show it.
template<class T> constexpr std::string_view FullNameOf() { return Detail::fullName<T>; }

/// The name of a type without its namespaces.
template<class T> constexpr std::string_view NameOf() { return Detail::name<T>; }

/// The namespace that the type of a full name is in, or nothing.
constexpr std::string_view ModuleOf(std::string_view fullName) {
    std::size_t name = Detail::LastName(fullName);
    return fullName.substr(0, name ? name - 2 : 0);
}

} // namespace Corvane
