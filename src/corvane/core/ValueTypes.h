#pragma once
#include "corvane/core/DataReader.h"
#include "corvane/core/EnumNames.h"
#include "corvane/core/Fields.h"
#include "corvane/core/OrderedMap.h"
#include "corvane/math/Color.h"
#include "corvane/math/Rect.h"
#include "corvane/math/Vector.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/scene/Twins.h"

#include <array>
#include <bit>
#include <charconv>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>

// How the C++ types that fields can have are copied, read and written. Only the files that register classes include
// this, since the JSON library alone costs seconds of compile time a file.

namespace Corvane {

template<class T>
concept HasFields = requires { DescribeType(TypeTag<T>{}); };
template<class T>
concept HasNames = requires { DescribeEnum(EnumTag<T>{}); };

/// The description of a record that is a part of others; it needs no place in a list.
template<HasFields T> const TypeInfo& PartType() {
    static const TypeInfo& type = Detail::RegisterOne<T>();
    return type;
}

/// What the values of a type do; specialized below for each family of types.
template<class T> struct Value {
    static void Copy(T& to, const T& from) {
        if constexpr (HasFields<T>)
            CopyFields(PartType<T>(), &to, &from);
        else
            to = from;
    }
    static void Read(T& to, const Json& from, DataReader& reader) {
        if constexpr (HasFields<T>)
            ReadFields(PartType<T>(), &to, from, reader);
        else
            to = from.get<T>();
    }
    static void Write(const T& from, Json& to) {
        if constexpr (HasFields<T>) {
            to = Json::object();
            WriteFields(PartType<T>(), &from, to);
        } else
            to = from;
    }
};

template<class T> struct PlainCopy {
    static void Copy(T& to, const T& from) { to = from; }
};

template<std::integral T>
    requires(!std::same_as<T, bool>)
struct Value<T> : PlainCopy<T> {
    static void Read(T& to, const Json& from, DataReader&) {
        if (!from.is_number_integer()) throw Error("not a whole number");
        bool fits = from.is_number_unsigned() ? std::in_range<T>(from.get<std::uint64_t>())
                                              : std::in_range<T>(from.get<std::int64_t>());
        if (!fits) throw Error(from.dump() + " is out of range");
        to = from.get<T>();
    }
    static void Write(T from, Json& to) { to = from; }
};

/// A float is written by the shortest text that gives the same float again, not by that of the nearest double.
template<> struct Value<float> : PlainCopy<float> {
    static void Read(float& to, const Json& from, DataReader&) { to = from.get<float>(); }
    static void Write(float from, Json& to) {
        char text[32];
        auto written = std::to_chars(text, text + sizeof text, from);
        double shortest = from;
        std::from_chars(text, written.ptr, shortest);
        to = shortest;
    }
};

template<> struct Value<Switch> {
    static void Copy(Switch& to, const Switch& from) { to = from; }
    static void Read(Switch& to, const Json& from, DataReader&) { to = from.get<bool>(); }
    static void Write(const Switch& from, Json& to) { to = bool(from); }
};

/// Degrees about x, y and z, or about z alone.
template<> struct Value<Quaternion> : PlainCopy<Quaternion> {
    static void Read(Quaternion& to, const Json& from, DataReader& reader);
    static void Write(const Quaternion& from, Json& to);
};

template<class T>
    requires std::is_enum_v<T>
struct Value<T> : PlainCopy<T> {
    using Number = std::underlying_type_t<T>;
    static void Read(T& to, const Json& from, DataReader& reader) {
        if constexpr (HasNames<T>)
            if (from.is_string()) {
                auto value = ParseEnum<T>(from.get_ref<const std::string&>());
                if (!value) throw Error(std::string(NameOf<T>()) + " has no " + from.dump());
                to = *value;
                return;
            }
        Number number{};
        Value<Number>::Read(number, from, reader);
        to = T(number);
    }
    static void Write(T from, Json& to) { to = Number(from); }
};

/// Inside a tree that is being copied, the copy refers to the copy of what the original refers to.
template<class T> struct Value<Ref<T>> {
    static void Copy(Ref<T>& to, const Ref<T>& from) { to = Twins::Follow(from); }
    static void Read(Ref<T>& to, const Json& from, DataReader& reader) {
        if (from.is_null()) return void(to = nullptr);
        const std::string& reference = from.get_ref<const std::string&>();
        Object& found = reader.Resolve(reference, Detail::registered<T>);
        to = FindOn<T>(found);
        if (!to) throw Error(reference + " is no " + std::string(NameOf<T>()));
    }
    static void Write(const Ref<T>& from, Json& to) {
        if (T* target = from.Get())
            to = DataReader::ReferenceTo(dynamic_cast<const Object&>(*target));
        else
            to = nullptr;
    }
};

template<class T> struct Value<std::vector<T>> {
    static void Copy(std::vector<T>& to, const std::vector<T>& from) {
        to.resize(from.size());
        for (std::size_t i = 0; i < from.size(); ++i) Value<T>::Copy(to[i], from[i]);
    }
    static void Read(std::vector<T>& to, const Json& from, DataReader& reader) {
        if (!from.is_array()) throw Error("not a list");
        to.clear();
        for (const Json& item : from) Value<T>::Read(to.emplace_back(), item, reader);
    }
    static void Write(const std::vector<T>& from, Json& to) {
        to = Json::array();
        for (const T& item : from) Value<T>::Write(item, to.emplace_back());
    }
};
template<> struct Value<std::vector<bool>> : PlainCopy<std::vector<bool>> {
    static void Read(std::vector<bool>& to, const Json& from, DataReader&) { to = from.get<std::vector<bool>>(); }
    static void Write(const std::vector<bool>& from, Json& to) { to = from; }
};

/// Absent and null are the same.
template<class T> struct Value<std::optional<T>> {
    static void Copy(std::optional<T>& to, const std::optional<T>& from) {
        if (!from) return void(to.reset());
        Value<T>::Copy(to.emplace(), *from);
    }
    static void Read(std::optional<T>& to, const Json& from, DataReader& reader) {
        if (from.is_null()) return void(to.reset());
        Value<T>::Read(to ? *to : to.emplace(), from, reader);
    }
    static void Write(const std::optional<T>& from, Json& to) {
        if (from)
            Value<T>::Write(*from, to);
        else
            to = nullptr;
    }
};

namespace Detail {
template<class K> K KeyFromText(const std::string& text) {
    if constexpr (std::is_enum_v<K>) {
        if (auto key = ParseEnum<K>(text)) return *key;
        throw Error(std::string(NameOf<K>()) + " has no \"" + text + "\"");
    } else
        return K(text);
}
template<class K> std::string KeyText(const K& key) {
    if constexpr (std::is_enum_v<K>)
        return EnumText(key);
    else
        return std::string(key);
}
/// Maps are objects in JSON; keys that are enumeration values stand there by name.
template<class Map, class K, class V> struct MapValue {
    static void Copy(Map& to, const Map& from) {
        to = Map();
        for (const auto& [key, value] : from) Value<V>::Copy(to[key], value);
    }
    static void Read(Map& to, const Json& from, DataReader& reader) {
        if (!from.is_object()) throw Error("not a map");
        to = Map();
        for (const auto& [key, value] : from.items()) Value<V>::Read(to[KeyFromText<K>(key)], value, reader);
    }
    static void Write(const Map& from, Json& to) {
        to = Json::object();
        for (const auto& [key, value] : from) Value<V>::Write(value, to[KeyText(key)]);
    }
};
} // namespace Detail

template<class K, class V> struct Value<OrderedMap<K, V>> : Detail::MapValue<OrderedMap<K, V>, K, V> {};
template<class K, class V> struct Value<std::map<K, V>> : Detail::MapValue<std::map<K, V>, K, V> {};

/// Small groups of floats, by the names of their members.
template<class T> inline constexpr const char* const* floatNames = nullptr;
template<> inline constexpr const char* floatNames<Vector2>[] = {"x", "y"};
template<> inline constexpr const char* floatNames<Vector3>[] = {"x", "y", "z"};
template<> inline constexpr const char* floatNames<Vector4>[] = {"x", "y", "z", "w"};
template<> inline constexpr const char* floatNames<Color>[] = {"r", "g", "b", "a"};
template<> inline constexpr const char* floatNames<Rect>[] = {"x", "y", "width", "height"};
template<class T>
concept FloatGroup = std::is_array_v<decltype(floatNames<T>)>;

/// An object by name, or a list, which is shorter for those who write scenes.
template<FloatGroup T> struct Value<T> : PlainCopy<T> {
    using Parts = std::array<float, std::size(floatNames<T>)>;

    static void Read(T& to, const Json& from, DataReader&) {
        if (!from.is_array() && !from.is_object()) throw Error("neither a list nor named values");
        auto parts = std::bit_cast<Parts>(to);
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (from.is_object())
                parts[i] = from.value(floatNames<T>[i], parts[i]);
            else if (i < from.size())
                parts[i] = from[i].template get<float>();
        }
        to = std::bit_cast<T>(parts);
    }
    static void Write(const T& from, Json& to) {
        auto parts = std::bit_cast<Parts>(from);
        for (std::size_t i = 0; i < parts.size(); ++i) Value<float>::Write(parts[i], to[floatNames<T>[i]]);
    }
};

inline void Value<Quaternion>::Read(Quaternion& to, const Json& from, DataReader& reader) {
    Vector3 degrees;
    if (from.is_number())
        degrees.z = from.get<float>();
    else
        Value<Vector3>::Read(degrees, from, reader);
    to = Quaternion::Euler(degrees);
}
inline void Value<Quaternion>::Write(const Quaternion& from, Json& to) { Value<Vector3>::Write(ToEuler(from), to); }

template<class T> const ValueType ValueTypeOf<T>::type{
    [](void* to, const void* from) { Value<T>::Copy(*static_cast<T*>(to), *static_cast<const T*>(from)); },
    [](void* to, const Json& from, DataReader& reader) { Value<T>::Read(*static_cast<T*>(to), from, reader); },
    [](const void* from, Json& to) { Value<T>::Write(*static_cast<const T*>(from), to); }};

} // namespace Corvane
