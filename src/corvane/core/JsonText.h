#pragma once
#include "corvane/core/Fields.h"

#include <string>

namespace Corvane {

enum class JsonForm { Compact, Indented };

/// What a text can hold without being a record.
template<class T>
concept JsonValue = std::same_as<T, bool> || std::same_as<T, int> || std::same_as<T, std::string>;
extern template struct ValueTypeOf<bool>;
extern template struct ValueTypeOf<int>;
extern template struct ValueTypeOf<std::string>;

namespace Detail {
void ReadText(const TypeInfo& type, void* record, const std::string& text);
void ReadText(const ValueType& type, void* value, const std::string& text);
} // namespace Detail

/// Reads a text into a record. Values that the text doesn't mention stay as they are. A text that can't be read throws
/// and changes nothing.
template<class T> void FromJson(const std::string& text, T& record) {
    T read = record;
    Detail::ReadText(TypeOf<T>(), &read, text);
    record = std::move(read);
}
template<class T> T FromJson(const std::string& text) {
    T read{};
    if constexpr (JsonValue<T>)
        Detail::ReadText(ValueTypeOf<T>::type, &read, text);
    else
        Detail::ReadText(TypeOf<T>(), &read, text);
    return read;
}

/// All fields of a record, by name and in the order of their declaration.
std::string ToJson(const TypeInfo& type, const void* record, JsonForm form);
std::string ToJson(const ValueType& type, const void* value);
template<class T> std::string ToJson(const T& record, JsonForm form = JsonForm::Compact) {
    if constexpr (JsonValue<T>)
        return ToJson(ValueTypeOf<T>::type, &record);
    else
        return ToJson(TypeOf<T>(), &record, form);
}

/// Parses a text from anywhere: throws for what isn't JSON or is nested too deep.
Json ParseJson(const std::string& text);

} // namespace Corvane
