#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Log.h"
#include "corvane/core/OrderedMap.h"
#include "corvane/system/Format.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <span>
#include <type_traits>
#include <vector>

namespace Orvel::ToolKit {

/// All names and values of an enumeration, put in order once. The enumeration needs its ENUM_NAMES.
template<class TEnum> class Enum {
public:
    /// All names, and parallel to them their values, in the order of the values taken as unsigned numbers.
    static std::span<const std::string_view> Names() { return Cache().names; }
    static std::span<const TEnum> Values() { return Cache().values; }
    /// The names in the order of their texts.
    static std::span<const std::string_view> SortedNames() { return Cache().sortedNames; }
    /// Each value once, negative ones first.
    static std::span<const TEnum> SortedValues() { return Cache().sortedValues; }

    static int Count() { return int(Names().size()); }
    static bool IsEmpty() { return Names().empty(); }
    /// Value 0 for an enumeration without members.
    static TEnum MinValue() { return IsEmpty() ? TEnum() : SortedValues().front(); }
    static TEnum MaxValue() { return IsEmpty() ? TEnum() : SortedValues().back(); }

    static bool HasName(std::string_view name) { return Corvane::ParseEnum<TEnum>(name).has_value(); }
    static bool HasValue(TEnum value) { return Cache().valuesToNames.Contains(value); }

    // These throw for a name or value that the enumeration doesn't have.
    static TEnum GetValue(std::string_view name) {
        if (auto value = Corvane::ParseEnum<TEnum>(name)) return *value;
        throw Corvane::OutOfRange(std::string(Corvane::NameOf<TEnum>()) + " has no " + std::string(name));
    }
    static std::string_view GetName(TEnum value) { return GetNames(value).front(); }
    static std::span<const std::string_view> GetNames(TEnum value) { return Cache().valuesToNames.At(value); }

private:
    std::vector<std::string_view> names, sortedNames;
    std::vector<TEnum> values, sortedValues;
    Corvane::OrderedMap<TEnum, std::vector<std::string_view>> valuesToNames;

    Enum() {
        using Unsigned = std::make_unsigned_t<std::underlying_type_t<TEnum>>;
        std::multimap<Unsigned, std::string_view> ordered; // equal values stay as they were declared
        for (const Corvane::EnumName& entry : Corvane::NamesOf<TEnum>())
            ordered.emplace(Unsigned(entry.value), entry.name);
        for (auto [number, name] : ordered) {
            const TEnum value{std::underlying_type_t<TEnum>(number)};
            names.push_back(name);
            values.push_back(value);
            valuesToNames[value].push_back(name);
        }
        sortedNames = names;
        std::ranges::sort(sortedNames);
        for (const auto& [value, _] : valuesToNames) sortedValues.push_back(value);
        std::ranges::sort(sortedValues);
    }
    static const Enum& Cache() {
        static const Enum cache;
        return cache;
    }
};

/// The name of a value; empty when the enumeration doesn't have it.
template<class TEnum> std::string ConvertToString(TEnum value) {
    return std::string(Corvane::EnumMember(value).Name());
}

/// The value of a name, or of a number in text; throws for any other text. Letter case counts.
template<class TEnum> TEnum ConvertToEnum(std::string_view text) {
    if (auto value = Corvane::ParseEnum<TEnum>(text)) return *value;
    std::underlying_type_t<TEnum> number;
    auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error == std::errc() && end == text.end()) return TEnum(number);
    throw Corvane::Error("Requested value '" + std::string(text) + "' was not found.");
}

/// The same, but a text that can't be converted is logged and gives the default; an empty one gives it silently.
template<class TEnum> TEnum ConvertToEnum(std::string_view text, TEnum defaultValue) {
    if (text.empty()) return defaultValue;
    try {
        return ConvertToEnum<TEnum>(text);
    } catch (const Corvane::Error& error) {
        Corvane::Log(Corvane::LogLevel::Info, Corvane::Format("Can not convert '{0}' to {1} Message:{2}", text,
                                                              Corvane::FullNameOf<TEnum>(), error.what()));
        return defaultValue;
    }
}

} // namespace Orvel::ToolKit
