#pragma once
#include "corvane/core/Error.h"

#include <unordered_map>
#include <utility>
#include <vector>

namespace Corvane {

/// Which keys a map takes for the same: without more, those that are equal by their own type. Equal keys need the same
/// hash.
template<class Key> struct KeyComparer {
    bool (*equal)(const Key&, const Key&) = [](const Key& a, const Key& b) { return a == b; };
    std::size_t (*hash)(const Key&) = [](const Key& key) { return std::hash<Key>()(key); };

    bool operator()(const Key& a, const Key& b) const { return equal(a, b); }
    std::size_t operator()(const Key& key) const { return hash(key); }
};

/// A map that keeps the order in which its keys came in.
template<class Key, class Value> class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> list) {
        for (const Entry& entry : list) (*this)[entry.first] = entry.second;
    }
    explicit OrderedMap(KeyComparer<Key> comparer) : places(0, comparer, comparer) {}
    /// A copy with another comparer; throws when that takes two of its keys for the same.
    OrderedMap(const OrderedMap& source, KeyComparer<Key> comparer) : OrderedMap(comparer) {
        for (const auto& [key, value] : source) Add(key, value);
    }
    KeyComparer<Key> Comparer() const { return places.key_eq(); }

    /// The value of a key; a new one is added at the end.
    Value& operator[](const Key& key) {
        auto [place, isNew] = places.try_emplace(key, entries.size());
        if (isNew) entries.emplace_back(key, Value());
        return entries[place->second].second;
    }
    /// Adds a key at the end; throws for one that is there already.
    void Add(const Key& key, Value value) {
        if (Contains(key)) throw InvalidOperation("the map has this key already");
        (*this)[key] = std::move(value);
    }
    /// The value of a key; throws when there is none.
    const Value& At(const Key& key) const {
        if (const Value* value = Find(key)) return *value;
        throw OutOfRange("the map doesn't have this key");
    }
    /// The value of a key, or null.
    Value* Find(const Key& key) {
        auto place = places.find(key);
        return place == places.end() ? nullptr : &entries[place->second].second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return places.contains(key); }

    /// Whether there was one to take off.
    bool Erase(const Key& key) {
        auto place = places.find(key);
        if (place == places.end()) return false;
        entries.erase(entries.begin() + long(place->second));
        places.clear();
        for (std::size_t i = 0; i < entries.size(); ++i) places[entries[i].first] = i;
        return true;
    }
    void Clear() {
        entries.clear();
        places.clear();
    }

    std::size_t Size() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a.entries == b.entries; }

private:
    std::vector<Entry> entries;
    std::unordered_map<Key, std::size_t, KeyComparer<Key>, KeyComparer<Key>> places;
};

} // namespace Corvane
