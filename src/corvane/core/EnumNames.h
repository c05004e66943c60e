#pragma once
#include "corvane/core/Each.h"
#include "corvane/core/Error.h"
#include "corvane/core/TypeName.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace Corvane {

struct EnumName {
    std::string_view name;
    long value;
};
template<class E> struct EnumTag {};

/// All names of an enumeration in the order of its declaration; two names may stand for one value.
template<class E> std::span<const EnumName> NamesOf() { return DescribeEnum(EnumTag<E>{}); }

/// A value of any enumeration, with the names it could have.
struct EnumMember {
    template<class E> explicit EnumMember(E value) : names(NamesOf<E>()), value(long(value)) {}

    /// The first name of the value; empty when it has none.
    std::string_view Name() const;
    /// The same, or the value's number when it has none.
    std::string Text() const;

    std::span<const EnumName> names;
    long value;
};

template<class E> std::string EnumText(E value) { return EnumMember(value).Text(); }

/// The value with exactly this name, or nothing.
template<class E> std::optional<E> ParseEnum(std::string_view name) {
    for (const EnumName& entry : NamesOf<E>())
        if (entry.name == name) return E(entry.value);
    return std::nullopt;
}

} // namespace Corvane

/// ENUM_NAMES(Fruit, Apple, Pear) beside the enumeration, in its namespace: its texts for logs, JSON and settings.
#define ENUM_NAMES(ENUM, ...)                                                                                          \
    inline std::span<const ::Corvane::EnumName> DescribeEnum(::Corvane::EnumTag<ENUM>) {                               \
        using Enumeration = ENUM;                                                                                      \
        static constexpr ::Corvane::EnumName names[] = {CORVANE_EACH(CORVANE_ENUM_NAME, __VA_ARGS__)};                 \
        return names;                                                                                                  \
    }
#define CORVANE_ENUM_NAME(NAME) {#NAME, long(Enumeration::NAME)},
