#pragma once
#include "corvane/core/OrderedMap.h"
#include "corvane/system/Format.h"
#include "corvane/system/StoredFile.h"
#include "foundation/text/ConversionExtensions.h"

#include <mutex>

namespace Orvel::ToolKit::Prefs {

/// Texts by key, all in memory and in one file of the data folder, which is written only when something has changed.
/// Any thread may use it. A name has one of these at a time; without a data folder nothing is read or written.
class LocalStorage {
public:
    static constexpr std::string_view FileExtension = "bytes";

    /// Reads the file NAME.bytes; a damaged one is put aside. With `autoSave` each change is saved at once.
    LocalStorage(std::string saveFileName, bool autoSave);
    /// One without automatic saving.
    static LocalStorage SettingsBy(std::string file) { return {std::move(file), false}; }

    /// Adds those keys of another file of this kind that it doesn't have. That is no change, and the other file stays
    /// as it is. One that can't be read is logged and adds nothing.
    void Merge(const std::filesystem::path& otherFile);

    std::optional<std::string> GetBy(const std::string& key) const;
    /// An empty key is ignored, and one that isn't UTF-8 refused with an error line. The text that is there already is
    /// no change.
    void SetBy(const std::string& key, std::string value);

    // Nothing, or the default, when the key is missing or its text is no such number.
    std::optional<int> GetInt(const std::string& key) const { return TryFromText<int>(GetBy(key).value_or("")); }
    std::optional<float> GetFloat(const std::string& key) const { return TryFromText<float>(GetBy(key).value_or("")); }
    int GetInt(const std::string& key, int defaultValue) const { return GetInt(key).value_or(defaultValue); }
    float GetFloat(const std::string& key, float defaultValue) const { return GetFloat(key).value_or(defaultValue); }
    void SetInt(const std::string& key, int value) { SetBy(key, Corvane::FormatValue(value).ToText()); }
    void SetFloat(const std::string& key, float value) { SetBy(key, Corvane::FormatValue(value).ToText()); }

    /// A number, truth value or text. Nothing when the key is missing or, with an error line, holds something else.
    template<class T> std::optional<T> GetValue(const std::string& key) const {
        std::optional<std::string> text = GetBy(key);
        std::optional<T> value = text ? TryFromText<T>(*text) : std::nullopt;
        if (text && !value) LogInvalidCast(*text);
        return value;
    }
    /// Counts as a change even if it is none.
    void SetValue(const std::string& key, const Corvane::FormatValue& value);

    bool HasKey(const std::string& key) const { return GetBy(key).has_value(); }
    /// In the order in which they came.
    std::vector<std::string> Keys() const;
    void DeleteKey(const std::string& key);
    /// Deletes all keys and saves.
    void Reset();

    /// Writes the file if anything has changed, without waiting for the disk. False, with an error line, when that
    /// fails; the change is kept then. Nobody saves for the caller when the program ends.
    bool Save(bool noBackupFlag = true);
    void Dispose() { Save(); }

    static std::filesystem::path PersistentDataPath();
    std::filesystem::path LocalUri() const;

private:
    using Values = Corvane::OrderedMap<std::string, std::string>;
    static void LogInvalidCast(const std::string& text);
    void NoteChange();

    const std::string saveFileName;
    const bool autoSave;
    mutable std::recursive_mutex lock; // a change may save, and who reads the log's lines may ask for values
    Values values;
    bool isUnchanged = true;
    std::optional<Corvane::StoredFile> file;
};

} // namespace Orvel::ToolKit::Prefs
