#pragma once
#include "corvane/core/TextComparison.h"

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <string>

namespace Corvane {

using Json = nlohmann::ordered_json;

/// Looks into parsed JSON and builds it, without the JSON library's own header, which costs each file seconds to
/// compile. Whatever finds another kind of value than it wants throws an Error.
namespace JsonValue {

bool IsNull(const Json& value);
bool IsText(const Json& value);
bool IsMap(const Json& value);

bool AsBool(const Json& value);
std::int64_t AsWhole(const Json& value, std::int64_t min, std::int64_t max);
std::uint64_t AsUnsigned(const Json& value, std::uint64_t max);
float AsFloat(const Json& value); // always a finite one
double AsDouble(const Json& value);
const std::string& AsText(const Json& value);
/// Throws unless each number in the value, however deep, lies between these two, both included.
void CheckNumbers(const Json& value, double min, double max);

std::size_t ListSize(const Json& list);
const Json& ItemAt(const Json& list, std::size_t index);

struct Entry {
    const std::string& key;
    const Json& value;
};
std::size_t MapSize(const Json& map);
Entry EntryAt(const Json& map, std::size_t index);
/// The value of a key, or null. A key that is written exactly so goes before those in another letter case.
const Json* Find(const Json& map, std::string_view key, TextComparison comparison);

void SetNull(Json& to);
void SetWhole(Json& to, std::int64_t value);
void SetUnsigned(Json& to, std::uint64_t value);
/// By the shortest text that gives the same float again, not by that of the nearest double.
void SetFloat(Json& to, float value);
void SetText(Json& to, std::string_view value);
void SetEmptyList(Json& to);
void SetEmptyMap(Json& to);
/// The place for one more value; it holds until the next is added.
Json& AddItem(Json& list);
Json& AddEntry(Json& map, std::string_view key);

} // namespace JsonValue

} // namespace Corvane
