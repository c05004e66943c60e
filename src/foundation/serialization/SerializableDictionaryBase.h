#pragma once
#include "corvane/core/Fields.h"
#include "corvane/core/OrderedMap.h"

#include <optional>
#include <vector>

namespace Orvel::ToolKit {

/// A map that settings and components can have as a field: data holds it as two lists, `keys` and `values`. While the
/// program runs it is a plain map and nothing else.
template<class TKey, class TValue> class SerializableDictionaryBase : public Corvane::OrderedMap<TKey, TValue> {
    FIELDS(SerializableDictionaryBase, keys, values, _values, _keys)
    using Map = Corvane::OrderedMap<TKey, TValue>;

public:
    using Map::Map;
    SerializableDictionaryBase(Map map) : Map(std::move(map)) {}

private:
    void BeforeSave() {
        keys = _keys = std::vector<TKey>();
        values = _values = std::vector<TValue>();
        for (const auto& [key, value] : *this) {
            keys->push_back(key);
            values->push_back(value);
        }
    }
    void AfterSave() {
        keys = _keys = std::nullopt;
        values = _values = std::nullopt;
    }
    void AfterLoad() {
        const auto& loadedKeys = keys ? keys : _keys;
        const auto& loadedValues = values ? values : _values;
        if (loadedKeys && loadedValues) {
            this->Clear();
            for (std::size_t i = 0; i < loadedKeys->size(); ++i)
                (*this)[(*loadedKeys)[i]] = i < loadedValues->size() ? (*loadedValues)[i] : TValue();
        }
        AfterSave();
    }

    // Only there while data is read or written; older data has the names with an underscore.
    std::optional<std::vector<TKey>> keys, _keys;
    std::optional<std::vector<TValue>> values, _values;
};

} // namespace Orvel::ToolKit
