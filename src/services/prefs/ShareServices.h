#pragma once
#include "corvane/core/Container.h"
#include "foundation/serialization/StringDictionaryData.h"
#include "services/prefs/ISharedPrefs.h"

#include <atomic>
#include <chrono>
#include <mutex>

namespace Orvel::ToolKit::Prefs {

/// The shared store: Orvel/SharedPrefs.json in the device's shared data folder, readable by this user only. Nothing is
/// kept in memory, and any thread of any program may use it at any time. It never throws: the first failure is logged,
/// what can't be read is absent, and a damaged file is put aside. Without that folder it keeps nothing.
class AndroidShareService final : public ISharedPrefs {
public:
    void Set(const std::string& key, const std::string& value) override;
    std::optional<std::string> GetBy(const std::string& key) override;
    void DeleteKey(const std::string& key) override;

    /// How long a change waits for that of another program before it fails. Reading never waits.
    std::chrono::milliseconds patience = std::chrono::seconds(1);

private:
    using Values = Corvane::OrderedMap<std::string, std::string>;

    /// Hands the store's values to `change`, which tells whether it has changed them.
    void Change(const std::function<bool(Values&)>& change);
    /// Nothing when the file is damaged. One that can't be read now may be whole: that throws.
    std::optional<StringDictionaryData> Read();
    void ComplainOnce(std::string_view why);

    std::mutex lock;
    std::atomic<bool> hasComplained = false;
};

/// The same file as a whole, for development. Failures are thrown.
class SimulatedShareService final : public ISharedPrefs {
public:
    void Save(const StringDictionaryData& data);
    /// Empty when there is no file.
    StringDictionaryData Load() const;

    // Not supported in this build.
    void Set(const std::string& key, const std::string& value) override;
    std::optional<std::string> GetBy(const std::string& key) override;
    void DeleteKey(const std::string& key) override;
    void Clear();
};

namespace ShareServicesFactory {
inline std::unique_ptr<ISharedPrefs> CreateService() { return std::make_unique<AndroidShareService>(); }
} // namespace ShareServicesFactory

/// DiSharePreferences(container).BindSharedPrefs();
struct SharedPrefsInject {
    Corvane::Container& container;
    SharedPrefsInject& BindSharedPrefs();
};
inline SharedPrefsInject DiSharePreferences(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::Prefs
