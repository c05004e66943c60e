/*
 * Turns the map into two parallel lists for JSON and back. Loading fills the lists, then TakePairs
 * moves them into `data`; saving fills them in BeforeSave and empties them in AfterSave.
 */
#include "foundation/serialization/StringDictionaryData.h"

#include <utility>

namespace Orvel::ToolKit {

std::optional<StringDictionaryData> StringDictionaryData::CreateFromFile(const std::filesystem::path& file) {
    StringDictionaryData loaded;
    if (!loaded.LoadFromFile(file)) return std::nullopt;
    return loaded;
}
StringDictionaryData StringDictionaryData::CreateFromString(const std::string& json) {
    StringDictionaryData loaded;
    loaded.LoadFromString(json);
    return loaded;
}

StringDictionaryData StringDictionaryData::Parse(const std::string& json) {
    StringDictionaryData parsed;
    // Doesn't go through LoadFromString, whose base would log a failure instead of throwing it.
    Corvane::FromJson(json, parsed);
    parsed.TakePairs();
    return parsed;
}

bool StringDictionaryData::LoadFromFile(const std::filesystem::path& file) {
    // Needed here too: when the file can't be read, LoadFromString is never reached and old pairs
    // would stay.
    data.Clear();
    return Base::LoadFromFile(file);
}

bool StringDictionaryData::LoadFromString(const std::string& json) {
    data.Clear();
    if (!Base::LoadFromString(json)) return false;
    TakePairs();
    return true;
}

void StringDictionaryData::TakePairs() {
    // Empties both lists before anything can throw, so a failed load leaves nothing behind for the
    // next.
    const auto keys = std::exchange(_rawKey, {}), values = std::exchange(_rawVal, {});
    for (std::size_t i = 0; i < keys.size(); ++i) {
        if (i == values.size()) throw Corvane::OutOfRange("the key \"" + keys[i] + "\" has no value");
        data.Add(keys[i], values[i]);
    }
}

/// In a JSON text the replacement character stands for bytes that aren't UTF-8, so two keys could become one.
bool StringDictionaryData::CanHoldKey(const std::string& key) {
    return Corvane::FromJson<std::string>(Corvane::ToJson(key)) == key;
}

void StringDictionaryData::BeforeSave() {
    // All keys are checked before the first is copied, so this error leaves the lists empty.
    for (const auto& [key, value] : data)
        if (!CanHoldKey(key)) throw Corvane::Error("the key \"" + key + "\" isn't UTF-8");
    for (const auto& [key, value] : data) {
        _rawKey.push_back(key);
        _rawVal.push_back(value);
    }
}
void StringDictionaryData::AfterSave() {
    // BeforeSave only appends, so pairs left here would be written twice.
    _rawKey.clear();
    _rawVal.clear();
}

} // namespace Orvel::ToolKit
