/*
 * Holds texts by key in memory and turns them into one Base64 file and back. The constructor and
 * Merge read through Decode, and Save writes the whole set through Encode. `isUnchanged` links the
 * two sides: changes clear it, and Save writes only while it is false. The lock is recursive
 * because the methods call one another: SetValue calls SetBy, which calls GetBy and, through
 * NoteChange, perhaps Save.
 */
#include "services/prefs/LocalStorage.h"

#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"
#include "foundation/serialization/StringDictionaryData.h"
#include "foundation/text/Base64.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Prefs {

using namespace Corvane;
namespace fs = std::filesystem;

static ILog& Logger() { return LogFactory::CreateFor<LocalStorage>(); }

/// Throws unless the bytes are a whole file.
static OrderedMap<std::string, std::string> Decode(const std::string& bytes) {
    const std::string json = FromBase64(bytes);
    StringDictionaryData read;
    if (json.empty() || !read.LoadFromString(json)) throw Error("it holds no keys and values");
    return std::move(read.data);
}

static std::string Encode(const OrderedMap<std::string, std::string>& values) {
    StringDictionaryData written;
    written.data = values;
    return ToBase64(written.SaveToString());
}

LocalStorage::LocalStorage(std::string saveFileName, bool autoSave)
    : saveFileName(std::move(saveFileName)),
      autoSave(autoSave) {
    if (PersistentDataPath().empty()) return;
    // Decode throws before the assignment, so a damaged file leaves `values` empty and not half
    // filled.
    file.emplace(LocalUri(), [this](const std::string& bytes) { values = Decode(bytes); });
}

fs::path LocalStorage::PersistentDataPath() { return ThisDevice().dataFolder; }
fs::path LocalStorage::LocalUri() const {
    return PersistentDataPath() / (saveFileName + "." + std::string(FileExtension));
}

void LocalStorage::Merge(const fs::path& otherFile) {
    std::lock_guard hold(lock);
    try {
        if (!fs::exists(otherFile) || fs::is_empty(otherFile)) return;
        // The other file is decoded as a whole before the first key is added, so a damaged one
        // adds nothing. With a=1 here and a=2, b=3 there, the result is a=1, b=3.
        for (const auto& [key, value] : Decode(ReadFile(otherFile)))
            if (!values.Contains(key)) values[key] = value;
    } catch (const std::exception& error) {
        Log(Corvane::LogLevel::Error, "\"" + otherFile.string() + "\" is passed over: " + error.what());
    }
}

std::optional<std::string> LocalStorage::GetBy(const std::string& key) const {
    std::lock_guard hold(lock);
    const std::string* value = key.empty() ? nullptr : values.Find(key);
    return value ? std::optional(*value) : std::nullopt;
}

void LocalStorage::SetBy(const std::string& key, std::string value) {
    std::lock_guard hold(lock);
    // The comparison counts only while nothing is waiting to be saved. After a failed save,
    // setting the same text again therefore goes through, and with `autoSave` it tries the write
    // once more.
    if (key.empty() || (isUnchanged && GetBy(key) == value)) return;
    if (!StringDictionaryData::CanHoldKey(key))
        return Logger().Error("The key \"{0}\" isn't UTF-8 and can't be kept", key);
    values[key] = std::move(value);
    NoteChange();
}

void LocalStorage::SetValue(const std::string& key, const FormatValue& value) {
    std::lock_guard hold(lock);
    // Cleared first, so that SetBy skips its comparison and stores even the same text as a change.
    isUnchanged = false;
    SetBy(key, value.ToText());
}

void LocalStorage::LogInvalidCast(const std::string& text) { Logger().Error("Invalid cast GetValue " + text); }

std::vector<std::string> LocalStorage::Keys() const {
    std::lock_guard hold(lock);
    std::vector<std::string> keys;
    for (const auto& [key, value] : values) keys.push_back(key);
    return keys;
}

void LocalStorage::DeleteKey(const std::string& key) {
    std::lock_guard hold(lock);
    // Deleting a key that isn't there causes no write.
    if (values.Erase(key)) NoteChange();
}

void LocalStorage::Reset() {
    std::lock_guard hold(lock);
    values.Clear();
    // Set even if there were no keys, so that Save does write.
    isUnchanged = false;
    Save();
}

void LocalStorage::NoteChange() {
    isUnchanged = false;
    if (autoSave) Save();
}

bool LocalStorage::Save(bool) {
    std::lock_guard hold(lock);
    if (isUnchanged || !file) return true;
    std::error_code ignored; // the write tells what is wrong
    fs::create_directories(PersistentDataPath(), ignored);
    // A failed write leaves the flag false, so the next Save tries again with all that is in
    // memory by then.
    isUnchanged = file->Save(Encode(values));
    if (!isUnchanged) Logger().Error(std::make_exception_ptr(Error(LocalUri().string() + " isn't written")), "save");
    return isUnchanged;
}

} // namespace Orvel::ToolKit::Prefs
