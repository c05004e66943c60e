#pragma once
#include "corvane/core/Fields.h"

#include <string>

namespace Corvane {

namespace Detail {
void ReadText(const TypeInfo& type, void* record, const std::string& text);
}
enum class JsonForm { Compact, Indented };

/// Reads a text into a record. Values that the text doesn't mention stay as they are. A text that can't be read throws
/// and changes nothing.
template<class T> void FromJson(const std::string& text, T& record) {
    T read = record;
    Detail::ReadText(TypeOf<T>(), &read, text);
    record = std::move(read);
}
template<class T> T FromJson(const std::string& text) {
    T record;
    Detail::ReadText(TypeOf<T>(), &record, text);
    return record;
}

/// All fields of a record, by name and in the order of their declaration.
std::string ToJson(const TypeInfo& type, const void* record, JsonForm form);
template<class T> std::string ToJson(const T& record, JsonForm form = JsonForm::Compact) {
    return ToJson(TypeOf<T>(), &record, form);
}

/// Parses a text from anywhere: throws for what isn't JSON or is nested too deep.
Json ParseJson(const std::string& text);

} // namespace Corvane
