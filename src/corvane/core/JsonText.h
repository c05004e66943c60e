#pragma once
#include "corvane/core/Fields.h"
#include "corvane/core/TextComparison.h"

#include <string>

// A text holds a registered record, or anything else that a field can hold. For lists, maps and other types than the
// five below, include ValueTypes.h, too. Wherever a number, text, list or record is null, it counts as not given.

namespace Corvane {

enum class JsonForm { Compact, Indented };

extern template struct ValueTypeOf<bool>;
extern template struct ValueTypeOf<int>;
extern template struct ValueTypeOf<float>;
extern template struct ValueTypeOf<double>;
extern template struct ValueTypeOf<std::string>;

namespace Detail {
template<class T> const auto& DescriptionOf() {
    if constexpr (HasFields<T>)
        return TypeOf<T>();
    else
        return ValueTypeOf<T>::type;
}
void ReadText(const TypeInfo& type, void* record, const std::string& text, TextComparison memberNames);
void ReadText(const ValueType& type, void* value, const std::string& text, TextComparison memberNames);
} // namespace Detail

/// Reads a text into a value. Fields that the text doesn't give stay as they are. A text that can't be read throws and
/// changes nothing.
template<class T> void FromJson(const std::string& text, T& value, TextComparison memberNames = TextComparison::Exact) {
    T read = value;
    Detail::ReadText(Detail::DescriptionOf<T>(), &read, text, memberNames);
    value = std::move(read);
}
template<class T> T FromJson(const std::string& text, TextComparison memberNames = TextComparison::Exact) {
    T read{};
    Detail::ReadText(Detail::DescriptionOf<T>(), &read, text, memberNames);
    return read;
}

/// Of a record all fields, by name and in the order of their declaration.
std::string ToJson(const TypeInfo& type, const void* record, JsonForm form);
std::string ToJson(const ValueType& type, const void* value, JsonForm form);
template<class T> std::string ToJson(const T& value, JsonForm form = JsonForm::Compact) {
    return ToJson(Detail::DescriptionOf<T>(), &value, form);
}

/// Parses a text from anywhere: throws for what isn't JSON or is nested too deep.
Json ParseJson(const std::string& text);

} // namespace Corvane
