/*
 * Keeps text values in one JSON file that several programs share. Change reads the file, lets a
 * callback edit the values and replaces the whole, holding a turn on the folder throughout so that
 * two writers can't undo each other's work. GetBy reads without a turn. Set, DeleteKey and GetBy
 * end a failure in the log, while Save and Load pass it to the caller.
 */
#include "services/prefs/ShareServices.h"

#include "corvane/platform/FolderTurn.h"
#include "corvane/system/Device.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Prefs {

using namespace Corvane;
namespace fs = std::filesystem;

static bool HasFolder() { return !ThisDevice().sharedDataFolder.empty(); }
static fs::path SharedFile() { return ThisDevice().sharedDataFolder / "Orvel" / "SharedPrefs.json"; }

static FolderTurn TakeTurn(std::chrono::milliseconds patience) {
    // The turn is taken on this folder, so it has to exist first.
    fs::create_directories(SharedFile().parent_path());
    return {SharedFile().parent_path(), patience};
}

void AndroidShareService::Set(const std::string& key, const std::string& value) {
    Change([&](Values& values) {
        values[key] = value;
        return true;
    });
}

void AndroidShareService::DeleteKey(const std::string& key) {
    Change([&](Values& values) { return values.Erase(key); });
}

/// It waits for nobody: the file is only ever replaced as a whole.
std::optional<std::string> AndroidShareService::GetBy(const std::string& key) {
    if (!HasFolder()) return std::nullopt;
    try {
        if (const auto store = Read())
            if (const std::string* value = store->data.Find(key)) return *value;
    } catch (const std::exception& error) {
        ComplainOnce(error.what());
    }
    return std::nullopt;
}

void AndroidShareService::Change(const std::function<bool(Values&)>& change) {
    if (!HasFolder()) return;
    try {
        // The mutex orders the threads that use this object, the turn orders the programs. Reading
        // before the turn could write old values over another program's change.
        std::lock_guard hold(lock);
        const FolderTurn turn = TakeTurn(patience);
        std::optional<StringDictionaryData> store = Read();
        if (!store) {
            // Renaming keeps the damaged content, and the change goes on from an empty store. Only
            // the holder of the turn does this.
            fs::rename(SharedFile(), FreeNameAside(SharedFile()));
            store.emplace();
        }
        if (change(store->data)) WriteFileAtomically(SharedFile(), store->SaveToString());
    } catch (const std::exception& error) {
        ComplainOnce(error.what());
    }
}

std::optional<StringDictionaryData> AndroidShareService::Read() {
    if (!fs::exists(SharedFile())) return StringDictionaryData();
    // This stands outside the try: a file that can't be read now makes Change give up and stays in
    // place, where a damaged one is renamed.
    const std::string json = ReadFile(SharedFile());
    try {
        return StringDictionaryData::Parse(json);
    } catch (const std::exception& error) {
        ComplainOnce(SharedFile().string() + " is damaged, and is put aside at the next change: " + error.what());
        return std::nullopt;
    }
}

void AndroidShareService::ComplainOnce(std::string_view why) {
    // exchange returns the old value, so of several threads that fail together one logs.
    if (!hasComplained.exchange(true))
        LogFactory::CreateFor<AndroidShareService>().Error("the store that the apps share has failed: {0}", why);
}

void SimulatedShareService::Save(const StringDictionaryData& data) {
    if (!HasFolder()) return;
    const FolderTurn turn = TakeTurn(std::chrono::seconds(1));
    WriteFileAtomically(SharedFile(), data.SaveToString());
}

StringDictionaryData SimulatedShareService::Load() const {
    if (!HasFolder() || !fs::exists(SharedFile())) return {};
    return StringDictionaryData::CreateFromString(ReadFile(SharedFile()));
}

// [[noreturn]] lets GetBy below do without a return value.
[[noreturn]] static void RefuseSimulated() { throw NotSupported("the simulated store can only be saved and loaded"); }
void SimulatedShareService::Set(const std::string&, const std::string&) { RefuseSimulated(); }
std::optional<std::string> SimulatedShareService::GetBy(const std::string&) { RefuseSimulated(); }
void SimulatedShareService::DeleteKey(const std::string&) { RefuseSimulated(); }
void SimulatedShareService::Clear() { RefuseSimulated(); }

SharedPrefsInject& SharedPrefsInject::BindSharedPrefs() {
    container.Bind<AndroidShareService>().To<ISharedPrefs>();
    return *this;
}

} // namespace Orvel::ToolKit::Prefs
