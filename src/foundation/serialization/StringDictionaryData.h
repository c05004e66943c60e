#pragma once
#include "corvane/core/OrderedMap.h"
#include "foundation/serialization/BaseJSONData.h"

#include <vector>

namespace Orvel::ToolKit {

/// A map from text to text that is stored as two lists, {"_rawKey": [...], "_rawVal": [...]}. Its owner works with
/// `data` directly.
class StringDictionaryData : public BaseJSONData<StringDictionaryData> {
    FIELDS(StringDictionaryData, _rawKey, _rawVal)
    using Base = BaseJSONData<StringDictionaryData>;

public:
    Corvane::OrderedMap<std::string, std::string> data;

    /// Nothing when the file can't be read.
    static std::optional<StringDictionaryData> CreateFromFile(const std::filesystem::path& file);
    /// An empty one when the text can't be read.
    static StringDictionaryData CreateFromString(const std::string& json);
    /// For callers who report failures themselves: it logs nothing, and throws unless the text is a whole map.
    static StringDictionaryData Parse(const std::string& json);

    /// False for one that isn't UTF-8: a map that has such a key can't be saved.
    static bool CanHoldKey(const std::string& key);

    // Loading begins with an empty map. Besides what the base reports, a key without a value and a key that comes twice
    // throw; the pairs before it are in the map then.
    bool LoadFromFile(const std::filesystem::path& file);
    bool LoadFromString(const std::string& json);

private:
    void TakePairs();
    void BeforeSave();
    void AfterSave();
    std::vector<std::string> _rawKey, _rawVal; // only filled while data is read or written
};

} // namespace Orvel::ToolKit
