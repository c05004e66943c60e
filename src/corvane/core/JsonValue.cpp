/*
 * Reads and writes single JSON values with checks. The readers test the kind first and throw an
 * Error that tells what the value is not; numbers outside their bounds throw OutOfRange with the
 * value in the text. The setters replace whatever the target held, and lists and maps are filled
 * through the slots that AddItem and AddEntry return.
 */
#include "corvane/core/JsonValue.h"

#include "corvane/core/Error.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>
#include <utility>

namespace Corvane::JsonValue {

static void Require(bool holds, const char* otherwise) {
    if (!holds) throw Error(otherwise);
}

template<class Number> static std::string Shortest(Number number) {
    char text[32];
    return {text, std::to_chars(text, text + sizeof text, number).ptr};
}

template<class Number> [[noreturn]] static void ThrowOutside(const Json& value, Number min, Number max) {
    throw OutOfRange(value.dump() + " is not within " + Shortest(min) + " to " + Shortest(max));
}

template<class Whole> static Whole AsWholeWithin(const Json& value, Whole min, Whole max) {
    Require(value.is_number_integer(), "not a whole number");
    // Compares by value across signedness: -1 is below an unsigned min of 0, where a plain < would
    // turn it into a huge number.
    auto isWithin = [&](auto number) { return !std::cmp_less(number, min) && !std::cmp_greater(number, max); };
    // Read in the signedness it is stored with, since 18446744073709551615 taken as signed would
    // become -1 and could pass.
    bool fits = value.is_number_unsigned() ? isWithin(value.get<std::uint64_t>()) : isWithin(value.get<std::int64_t>());
    if (!fits) ThrowOutside(value, min, max);
    return value.get<Whole>();
}

static const Json::object_t& Entries(const Json& map) {
    Require(map.is_object(), "not a map");
    return map.get_ref<const Json::object_t&>();
}

bool IsNull(const Json& value) { return value.is_null(); }
bool IsText(const Json& value) { return value.is_string(); }
bool IsMap(const Json& value) { return value.is_object(); }

bool AsBool(const Json& value) {
    Require(value.is_boolean(), "neither true nor false");
    return value.get<bool>();
}
std::int64_t AsWhole(const Json& value, std::int64_t min, std::int64_t max) { return AsWholeWithin(value, min, max); }
std::uint64_t AsUnsigned(const Json& value, std::uint64_t max) { return AsWholeWithin<std::uint64_t>(value, 0, max); }
// 1e39 is a fine double but infinite as a float, so the check comes after the conversion.
float AsFloat(const Json& value) {
    auto number = float(AsDouble(value));
    if (!std::isfinite(number)) throw OutOfRange(value.dump() + " is too large");
    return number;
}
double AsDouble(const Json& value) {
    Require(value.is_number(), "not a number");
    return value.get<double>();
}
const std::string& AsText(const Json& value) {
    Require(value.is_string(), "not a text");
    return value.get_ref<const std::string&>();
}

// Goes down through nested lists and maps. Both ends are allowed: with 0 to 100, 100 passes and
// 100.5 throws. Texts, booleans and nulls are skipped.
void CheckNumbers(const Json& value, double min, double max) {
    if (value.is_structured())
        for (const Json& part : value) CheckNumbers(part, min, max);
    else if (value.is_number() && (value.get<double>() < min || value.get<double>() > max))
        ThrowOutside(value, min, max);
}

std::size_t ListSize(const Json& list) {
    Require(list.is_array(), "not a list");
    return list.size();
}
const Json& ItemAt(const Json& list, std::size_t index) { return list.at(index); }

std::size_t MapSize(const Json& map) { return Entries(map).size(); }
// The index must be below MapSize; unlike the kind of the value, it isn't checked here.
Entry EntryAt(const Json& map, std::size_t index) {
    const auto& [key, value] = Entries(map).begin()[std::ptrdiff_t(index)];
    return {key, value};
}
// An exact name wins even when an alike one comes before it; among several that are only alike,
// the last counts. Null when there is none.
const Json* Find(const Json& map, std::string_view key, TextComparison comparison) {
    const Json* alike = nullptr;
    for (const auto& [name, value] : Entries(map)) {
        if (name == key) return &value;
        if (IsSameName(name, key, comparison)) alike = &value;
    }
    return alike;
}

void SetNull(Json& to) { to = nullptr; }
void SetWhole(Json& to, std::int64_t value) { to = value; }
void SetUnsigned(Json& to, std::uint64_t value) { to = value; }
// Goes through the shortest text, because 0.1f widened directly would be written as
// 0.10000000149011612 instead of 0.1.
void SetFloat(Json& to, float value) {
    std::string text = Shortest(value);
    double shortest = value;
    std::from_chars(text.data(), text.data() + text.size(), shortest);
    to = shortest;
}
void SetText(Json& to, std::string_view value) { to = value; }
void SetEmptyList(Json& to) { to = Json::array(); }
void SetEmptyMap(Json& to) { to = Json::object(); }
// The slot starts as null. Adding another item may move the list's memory, so fill it before that.
Json& AddItem(Json& list) { return list.emplace_back(); }
Json& AddEntry(Json& map, std::string_view key) { return map[std::string(key)]; }

} // namespace Corvane::JsonValue
