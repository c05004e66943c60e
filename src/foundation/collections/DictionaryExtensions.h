#pragma once
#include "corvane/core/OrderedMap.h"
#include "corvane/core/TypeName.h"
#include "corvane/system/Format.h"
#include "foundation/text/StringExtensions.h"

namespace Orvel::ToolKit {

using Corvane::OrderedMap;

/// The value of a key, or the default.
template<class K, class V> V Get(const OrderedMap<K, V>& dictionary, const std::type_identity_t<K>& key,
                                 const std::type_identity_t<V>& defaultValue = V()) {
    const V* value = dictionary.Find(key);
    return value ? *value : defaultValue;
}

/// The value of a key, or else that of another key; throws NullReference when neither is there.
template<class K, class V> const V& GetWithDefaultKey(const OrderedMap<K, V>& dictionary,
                                                      const std::type_identity_t<K>& key,
                                                      const std::type_identity_t<K>& defaultKey) {
    if (const V* value = dictionary.Find(key)) return *value;
    if (const V* value = dictionary.Find(defaultKey)) return *value;
    throw Corvane::NullReference(
        WithTime(Corvane::Format("Unexpected error: instance {0} doesn't contain default key: {1}",
                                 Corvane::NameOf<OrderedMap<K, V>>(), defaultKey)));
}

/// Adds a pair unless the key is there; tells whether it did.
template<class K, class V>
bool TryAdd(OrderedMap<K, V>& dictionary, const std::type_identity_t<K>& key, std::type_identity_t<V> value) {
    if (dictionary.Contains(key)) return false;
    dictionary.Add(key, std::move(value));
    return true;
}

/// Takes over the pairs of another dictionary, in its order; without `overwrite` only those whose key is new.
template<class K, class V> OrderedMap<K, V>&
Update(OrderedMap<K, V>& dictionary, const std::type_identity_t<OrderedMap<K, V>>& other, bool overwrite = true) {
    if (&dictionary == &other) return dictionary;
    for (const auto& [key, value] : other)
        if (overwrite || !dictionary.Contains(key)) dictionary[key] = value;
    return dictionary;
}

} // namespace Orvel::ToolKit
