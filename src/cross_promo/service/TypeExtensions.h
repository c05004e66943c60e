#pragma once
#include "corvane/core/TypeName.h"

#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>

/// Names of types as tags of the log show them. Any thread may ask.
namespace Orvel::ToolKit::CrossPromotion::TypeExtensions {

/// Without any namespace: "ConfigUpdater<BundlesConfig>", "string[,]", "int?" for an optional, "ref int". A nested
/// class that says `using DeclaringType = Outer;` is "Outer.Inner".
template<class T> const std::string& GetNiceName();

/// The same behind its namespace: "Orvel.ToolKit.LogLevel".
template<class T> std::string GetNiceFullName() {
    if constexpr (requires { typename T::DeclaringType; }) {
        return GetNiceFullName<typename T::DeclaringType>() + "." + std::string(Corvane::NameOf<T>());
    } else {
        std::string space(Corvane::ModuleOf(Corvane::FullNameOf<T>()));
        for (std::size_t at; (at = space.find("::")) != space.npos;) space.replace(at, 2, ".");
        return space.empty() ? GetNiceName<T>() : space + "." + GetNiceName<T>();
    }
}

/// Whether T is that class or stands on it; for a template, on any class that is made from it.
template<class T, class Base> constexpr bool InheritsFrom() {
    return std::is_same_v<T, Base> || std::is_base_of_v<Base, T>;
}
template<class T, template<class...> class Base> constexpr bool InheritsFrom() {
    return requires(T* object) { []<class... Arguments>(const Base<Arguments...>*) {}(object); };
}

namespace Detail {

template<class T> std::string PlainName() {
    if constexpr (std::is_same_v<T, std::int8_t>) return "sbyte";
    if constexpr (std::is_same_v<T, std::uint8_t>) return "byte";
    if constexpr (std::is_same_v<T, std::uint16_t>) return "ushort";
    if constexpr (std::is_same_v<T, std::uint32_t>) return "uint";
    if constexpr (std::is_same_v<T, std::uint64_t>) return "ulong";
    constexpr std::string_view name = Corvane::NameOf<T>();
    return std::string(name.substr(0, name.find('<')));
}

// One overload for each shape of type.
template<class T> using Of = std::type_identity<T>;
template<class T> std::string Spell(Of<T>) {
    if constexpr (std::is_array_v<T>)
        return GetNiceName<std::remove_all_extents_t<T>>() + (std::rank_v<T> == 1 ? "[]" : "[,]");
    else
        return PlainName<T>();
}
inline std::string Spell(Of<std::string>) { return "string"; }
template<class T> std::string Spell(Of<T&>) { return "ref " + GetNiceName<T>(); }
template<class T> std::string Spell(Of<std::optional<T>>) { return GetNiceName<T>() + "?"; }
template<template<class...> class Generic, class First, class... Rest> std::string Spell(Of<Generic<First, Rest...>>) {
    using Whole = Generic<First, Rest...>;
    std::string name = PlainName<Whole>() + "<" + GetNiceName<First>();
    constexpr bool restIsDefault = requires { requires std::is_same_v<Generic<First>, Whole>; };
    if constexpr (!restIsDefault) ((name += ", " + GetNiceName<Rest>()), ...);
    return name + ">";
}

} // namespace Detail

template<class T> const std::string& GetNiceName() {
    static const std::string name = [] {
        if constexpr (requires { typename T::DeclaringType; })
            return GetNiceName<typename T::DeclaringType>() + "." + Detail::Spell(Detail::Of<T>());
        else
            return Detail::Spell(Detail::Of<T>());
    }();
    return name;
}

} // namespace Orvel::ToolKit::CrossPromotion::TypeExtensions
