#include "corvane/core/ValueTypes.h"

#include "corvane/system/DateTime.h"

#include <array>
#include <bit>
#include <charconv>
#include <nlohmann/json.hpp>
#include <utility>

namespace Corvane {

using namespace JsonValue;

long Detail::EnumFromName(std::string_view enumeration, std::span<const EnumName> names, const std::string& name) {
    for (const EnumName& entry : names)
        if (entry.name == name) return entry.value;
    throw Error(std::string(enumeration) + " has no \"" + name + "\"");
}

std::int64_t Detail::WholeFromKey(const std::string& key, std::int64_t min, std::uint64_t max) {
    auto read = [&]<class Whole>(Whole number) {
        auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), number);
        if (error != std::errc() || end != key.data() + key.size() || std::cmp_less(number, min) ||
            std::cmp_greater(number, max))
            throw Error("the key \"" + key + "\" is no whole number that fits");
        return std::int64_t(number);
    };
    return min < 0 ? read(std::int64_t()) : read(std::uint64_t());
}

void Detail::ThrowWrongTarget(const std::string& reference, std::string_view wanted) {
    throw Error(reference + " is no " + std::string(wanted));
}

namespace {

constexpr std::array<const char*, 2> PartsOf(const Vector2&) { return {"x", "y"}; }
constexpr std::array<const char*, 3> PartsOf(const Vector3&) { return {"x", "y", "z"}; }
constexpr std::array<const char*, 4> PartsOf(const Vector4&) { return {"x", "y", "z", "w"}; }
constexpr std::array<const char*, 4> PartsOf(const Color&) { return {"r", "g", "b", "a"}; }
constexpr std::array<const char*, 4> PartsOf(const Rect&) { return {"x", "y", "width", "height"}; }
template<class Group> using Floats = std::array<float, sizeof(Group) / sizeof(float)>;

LocalTime AsTime(const Json& from) {
    if (auto time = LocalTime::ParseIso(AsText(from))) return *time;
    throw Error("\"" + AsText(from) + "\" is no date and time");
}

void Take(bool& to, const Json& from, DataReader&) { to = AsBool(from); }
void Take(Switch& to, const Json& from, DataReader&) { to = AsBool(from); }
void Take(float& to, const Json& from, DataReader&) { to = AsFloat(from); }
void Take(double& to, const Json& from, DataReader&) { to = AsDouble(from); }
void Take(std::string& to, const Json& from, DataReader&) { to = AsText(from); }
void Take(DateTime& to, const Json& from, DataReader&) { to = AsTime(from).Utc(); }
void Take(LocalTime& to, const Json& from, DataReader&) { to = AsTime(from); }
template<class Group> void Take(Group& to, const Json& from, DataReader& reader) {
    if (!from.is_structured()) throw Error("neither a list nor named values");
    auto parts = std::bit_cast<Floats<Group>>(to);
    for (std::size_t i = 0; i < parts.size(); ++i) {
        const Json* part = from.is_object()  ? Find(from, PartsOf(to)[i], reader.memberNames)
                           : i < from.size() ? &from[i]
                                             : nullptr;
        if (part && !part->is_null()) parts[i] = AsFloat(*part);
    }
    to = std::bit_cast<Group>(parts);
}
void Take(Quaternion& to, const Json& from, DataReader& reader) {
    Vector3 degrees;
    from.is_number() ? Take(degrees.z, from, reader) : Take(degrees, from, reader);
    to = Quaternion::Euler(degrees);
}

void Put(bool from, Json& to) { to = from; }
void Put(const Switch& from, Json& to) { to = bool(from); }
void Put(float from, Json& to) { SetFloat(to, from); }
void Put(double from, Json& to) { to = from; }
void Put(const std::string& from, Json& to) { to = from; }
void Put(DateTime from, Json& to) { to = from.ToIsoText(); }
void Put(LocalTime from, Json& to) { to = from.ToIsoText(); }
template<class Group> void Put(const Group& from, Json& to) {
    auto parts = std::bit_cast<Floats<Group>>(from);
    for (std::size_t i = 0; i < parts.size(); ++i) SetFloat(to[PartsOf(from)[i]], parts[i]);
}
void Put(const Quaternion& from, Json& to) { Put(ToEuler(from), to); }

} // namespace

template<PlainValue T> void Value<T>::Read(T& to, const Json& from, DataReader& reader) { Take(to, from, reader); }
template<PlainValue T> void Value<T>::Write(const T& from, Json& to) { Put(from, to); }
template struct Value<bool>;
template struct Value<Switch>;
template struct Value<float>;
template struct Value<double>;
template struct Value<std::string>;
template struct Value<Vector2>;
template struct Value<Vector3>;
template struct Value<Vector4>;
template struct Value<Color>;
template struct Value<Rect>;
template struct Value<Quaternion>;
template struct Value<DateTime>;
template struct Value<LocalTime>;

void Value<std::vector<bool>>::Read(std::vector<bool>& to, const Json& from, DataReader&) {
    to.resize(ListSize(from));
    for (std::size_t i = 0; i < to.size(); ++i) to[i] = !from[i].is_null() && AsBool(from[i]);
}
void Value<std::vector<bool>>::Write(const std::vector<bool>& from, Json& to) { to = from; }

} // namespace Corvane
