#pragma once
#include "corvane/core/DataReader.h"
#include "corvane/core/EnumNames.h"
#include "corvane/core/JsonValue.h"
#include "corvane/core/Members.h"
#include "corvane/core/OrderedMap.h"
#include "corvane/math/Color.h"
#include "corvane/math/Rect.h"
#include "corvane/math/Vector.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/scene/Twins.h"

#include <limits>
#include <map>
#include <optional>

// How the C++ types that fields can have are copied, read and written. Each file that registers classes compiles these
// templates anew, so they leave all the work that they can to plain functions.

namespace Corvane {

struct DateTime;
struct LocalTime;

template<class T>
concept HasNames = requires { DescribeEnum(EnumTag<T>{}); };
template<class T>
concept WholeNumber = std::integral<T> && !std::same_as<T, bool>;

/// What the values of a type do: Copy, Read and Write. It is specialized below for each family of types. One that gives
/// null a meaning of its own says so with `readsNull`.
template<class T> struct Value;

/// For all other types null means "not given".
template<class T> bool IsGiven(const Json& value) {
    return requires { Value<T>::readsNull; } || !JsonValue::IsNull(value);
}
template<class T> void ReadIfGiven(T& to, const Json& from, DataReader& reader) {
    if (IsGiven<T>(from)) Value<T>::Read(to, from, reader);
}

template<class T> struct PlainCopy {
    static void Copy(T& to, const T& from) { to = from; }
};

template<class T, class... Types>
concept OneOf = (std::same_as<T, Types> || ...);

/// The types that ValueTypes.cpp reads and writes:
/// - vectors, colours and rectangles by the names of their members, or as a list, which is shorter in a scene;
/// - a rotation as degrees about x, y and z, or about z alone;
/// - date and time as a text of ISO 8601. A DateTime in data is universal time.
template<class T>
concept PlainValue = OneOf<T, bool, Switch, float, double, std::string, Vector2, Vector3, Vector4, Color, Rect,
                           Quaternion, DateTime, LocalTime>;
template<PlainValue T> struct Value<T> : PlainCopy<T> {
    static void Read(T& to, const Json& from, DataReader& reader);
    static void Write(const T& from, Json& to);
};

template<WholeNumber T> struct Value<T> : PlainCopy<T> {
    using Limits = std::numeric_limits<T>;
    static void Read(T& to, const Json& from, DataReader&) {
        if constexpr (Limits::is_signed)
            to = T(JsonValue::AsWhole(from, Limits::min(), Limits::max()));
        else
            to = T(JsonValue::AsUnsigned(from, Limits::max()));
    }
    static void Write(T from, Json& to) {
        if constexpr (Limits::is_signed)
            JsonValue::SetWhole(to, from);
        else
            JsonValue::SetUnsigned(to, from);
    }
};

namespace Detail {
/// Both throw for a text that is none.
long EnumFromName(std::string_view enumeration, std::span<const EnumName> names, const std::string& name);
std::int64_t WholeFromKey(const std::string& key, std::int64_t min, std::uint64_t max);
[[noreturn]] void ThrowWrongTarget(const std::string& reference, std::string_view wanted);
} // namespace Detail

/// Read by name or by number, written by number.
template<class T>
    requires std::is_enum_v<T>
struct Value<T> : PlainCopy<T> {
    using Number = std::underlying_type_t<T>;
    static void Read(T& to, const Json& from, DataReader& reader) {
        if constexpr (HasNames<T>)
            if (JsonValue::IsText(from))
                return void(to = T(Detail::EnumFromName(NameOf<T>(), NamesOf<T>(), JsonValue::AsText(from))));
        Number number{};
        Value<Number>::Read(number, from, reader);
        to = T(number);
    }
    static void Write(T from, Json& to) { Value<Number>::Write(Number(from), to); }
};

/// A record that is a part of others; it needs no place in a Register list.
template<HasFields T> struct Value<T> {
    static const TypeInfo& Type() {
        static const TypeInfo& type = Detail::RegisterOne<T>();
        return type;
    }
    static void Copy(T& to, const T& from) { CopyFields(Type(), &to, &from); }
    static void Read(T& to, const Json& from, DataReader& reader) { ReadFields(Type(), &to, from, reader); }
    static void Write(const T& from, Json& to) { WriteFields(Type(), &from, to); }
};

/// Inside a tree that is being copied, the copy refers to the copy of what the original refers to.
template<class T> struct Value<Ref<T>> {
    static constexpr bool readsNull = true;
    static void Copy(Ref<T>& to, const Ref<T>& from) { to = Twins::Follow(from); }
    static void Read(Ref<T>& to, const Json& from, DataReader& reader) {
        if (JsonValue::IsNull(from)) return void(to = nullptr);
        const std::string& reference = JsonValue::AsText(from);
        to = FindOn<T>(reader.Resolve(reference, Detail::registered<T>));
        if (!to) Detail::ThrowWrongTarget(reference, NameOf<T>());
    }
    static void Write(const Ref<T>& from, Json& to) {
        if (T* target = from.Get())
            JsonValue::SetText(to, DataReader::ReferenceTo(dynamic_cast<const Object&>(*target)));
        else
            JsonValue::SetNull(to);
    }
};

/// Absent and null are the same.
template<class T> struct Value<std::optional<T>> {
    static constexpr bool readsNull = true;
    static void Copy(std::optional<T>& to, const std::optional<T>& from) {
        if (!from) return void(to.reset());
        Value<T>::Copy(to.emplace(), *from);
    }
    static void Read(std::optional<T>& to, const Json& from, DataReader& reader) {
        if (JsonValue::IsNull(from)) return void(to.reset());
        Value<T>::Read(to ? *to : to.emplace(), from, reader);
    }
    static void Write(const std::optional<T>& from, Json& to) {
        from ? Value<T>::Write(*from, to) : JsonValue::SetNull(to);
    }
};

/// An item that isn't given keeps its place, with the value that a new one has.
template<class T> struct Value<std::vector<T>> {
    static void Copy(std::vector<T>& to, const std::vector<T>& from) {
        to.resize(from.size());
        for (std::size_t i = 0; i < from.size(); ++i) Value<T>::Copy(to[i], from[i]);
    }
    static void Read(std::vector<T>& to, const Json& from, DataReader& reader) {
        to.clear();
        to.resize(JsonValue::ListSize(from));
        for (std::size_t i = 0; i < to.size(); ++i) ReadIfGiven(to[i], JsonValue::ItemAt(from, i), reader);
    }
    static void Write(const std::vector<T>& from, Json& to) {
        JsonValue::SetEmptyList(to);
        for (const T& item : from) Value<T>::Write(item, JsonValue::AddItem(to));
    }
};
template<> struct Value<std::vector<bool>> : PlainCopy<std::vector<bool>> {
    static void Read(std::vector<bool>& to, const Json& from, DataReader& reader);
    static void Write(const std::vector<bool>& from, Json& to);
};

/// Keys are texts, whole numbers, or enumeration values, which stand there by name. A key whose value isn't given is
/// left out.
template<class Map, class K, class V> struct MapValue {
    static void Copy(Map& to, const Map& from) {
        to = Map();
        for (const auto& [key, value] : from) Value<V>::Copy(to[key], value);
    }
    static void Read(Map& to, const Json& from, DataReader& reader) {
        to = Map();
        for (std::size_t i = 0, size = JsonValue::MapSize(from); i < size; ++i) {
            auto [key, value] = JsonValue::EntryAt(from, i);
            if (IsGiven<V>(value)) Value<V>::Read(to[KeyFromText(key)], value, reader);
        }
    }
    static void Write(const Map& from, Json& to) {
        JsonValue::SetEmptyMap(to);
        for (const auto& [key, value] : from) Value<V>::Write(value, JsonValue::AddEntry(to, KeyText(key)));
    }

private:
    static K KeyFromText(const std::string& text) {
        if constexpr (std::is_enum_v<K>)
            return K(Detail::EnumFromName(NameOf<K>(), NamesOf<K>(), text));
        else if constexpr (WholeNumber<K>)
            return K(Detail::WholeFromKey(text, std::numeric_limits<K>::min(), std::numeric_limits<K>::max()));
        else
            return K(text);
    }
    static std::string KeyText(const K& key) {
        if constexpr (std::is_enum_v<K>)
            return EnumText(key);
        else if constexpr (WholeNumber<K>)
            return std::to_string(key);
        else
            return std::string(key);
    }
};
template<class K, class V> struct Value<OrderedMap<K, V>> : MapValue<OrderedMap<K, V>, K, V> {};
template<class K, class V> struct Value<std::map<K, V>> : MapValue<std::map<K, V>, K, V> {};

template<class T> const ValueType ValueTypeOf<T>::type{
    [](void* to, const void* from) { Value<T>::Copy(*static_cast<T*>(to), *static_cast<const T*>(from)); },
    [](void* to, const Json& from, DataReader& reader) { ReadIfGiven(*static_cast<T*>(to), from, reader); },
    [](const void* from, Json& to) { Value<T>::Write(*static_cast<const T*>(from), to); }};

} // namespace Corvane
