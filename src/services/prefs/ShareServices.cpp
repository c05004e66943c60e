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
    fs::create_directories(SharedFile().parent_path());
    return {SharedFile().parent_path(), patience};
}

void AndroidShareService::Set(const std::string& key, const std::string& value) {
    Use([&](auto& values) {
        values[key] = value;
        return true;
    });
}

std::optional<std::string> AndroidShareService::GetBy(const std::string& key) {
    std::optional<std::string> found;
    Use([&](auto& values) {
        if (const std::string* value = values.Find(key)) found = *value;
        return false;
    });
    return found;
}

void AndroidShareService::DeleteKey(const std::string& key) {
    Use([&](auto& values) { return values.Erase(key); });
}

void AndroidShareService::Use(const std::function<bool(OrderedMap<std::string, std::string>&)>& use) {
    if (!HasFolder()) return;
    try {
        std::lock_guard hold(lock);
        const FolderTurn turn = TakeTurn(patience);
        StringDictionaryData store = Read(SharedFile());
        if (use(store.data)) WriteFileAtomically(SharedFile(), store.SaveToString());
    } catch (const std::exception& error) {
        ComplainOnce(error.what());
    }
}

/// One that can't be read now may be whole, so that throws, and nothing is written over it.
StringDictionaryData AndroidShareService::Read(const fs::path& file) {
    if (!fs::exists(file)) return {};
    const std::string json = ReadFile(file);
    std::string damage = "it holds no keys and values";
    try {
        if (StringDictionaryData store; store.LoadFromString(json)) return store;
    } catch (const Error& error) {
        damage = error.what();
    }
    const fs::path aside = FreeNameAside(file);
    fs::rename(file, aside);
    ComplainOnce("a damaged file is put aside as " + aside.string() + ": " + damage);
    return {};
}

void AndroidShareService::ComplainOnce(std::string_view why) {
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
