#pragma once
#include "corvane/core/OrderedMap.h"
#include "corvane/system/Format.h"
#include "services/cloud/Parameter.h"

namespace Orvel::ToolKit::Analytics {

/// What a parameter of an event holds: a whole number, a fraction, a text or null. Anything else, such as a truth value
/// or a member of an enumeration, becomes its text; an empty optional is null.
class Value {
public:
    Value(std::nullptr_t = nullptr) {}
    template<class T> Value(const std::optional<T>& maybe) : Value(maybe ? Value(*maybe) : Value()) {}
    template<std::convertible_to<Corvane::FormatValue> T> Value(const T& given) {
        if constexpr (std::floating_point<T>)
            value = given;
        else if constexpr (std::integral<T> && !std::same_as<T, bool>)
            value = std::int64_t(given);
        else if constexpr (!std::is_null_pointer_v<T>)
            value = Corvane::FormatValue(given).ToText();
    }

    bool IsNull() const { return std::holds_alternative<std::monostate>(value); }
    /// Empty for null.
    std::string ToText() const;
    /// Its text as a value; null stays null.
    Value AsText() const { return IsNull() ? Value() : Value(ToText()); }
    /// As the services outside take it.
    Cloud::Parameter Named(std::string name) const;

    friend bool operator==(const Value&, const Value&) = default;

private:
    std::variant<std::monostate, std::string, std::int64_t, float, double> value;
};

/// What an event tells, in the order in which it is written: {{"level", 3}, {"isBoss", false}}.
using Parameters = Corvane::OrderedMap<std::string, Value>;

/// Those of an event with a single value, which is named "value". An int or a float stays a number; all else is text.
template<std::convertible_to<Value> T> Parameters SingleValue(const T& value) {
    constexpr bool staysNumber = std::same_as<T, int> || std::same_as<T, float>;
    return {{"value", staysNumber ? Value(value) : Value(value).AsText()}};
}

/// As the services outside take them, with nothing changed.
std::vector<Cloud::Parameter> ToList(const Parameters& parameters);

} // namespace Orvel::ToolKit::Analytics
