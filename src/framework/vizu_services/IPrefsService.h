#pragma once
#include "corvane/core/JsonText.h"
#include "corvane/core/Log.h"
#include "framework/vizu_services/DataKey.h"

#include <set>

namespace Orvel::Template::Vizu {

/// Keeps values between launches: truth values, whole numbers, texts and registered records.
class IPrefsService {
public:
    virtual ~IPrefsService() = default;

    template<class TData> void Save(const DataKey& dataKey, const TData& data) {
        SaveText(dataKey, Corvane::ToJson(data));
    }
    /// The stored value, or the default when there is none. What is no TData counts as none, with one warning.
    template<class TData> TData Load(const DataKey& dataKey, const TData& defaultValue = {}) const {
        std::string json = LoadText(dataKey);
        if (json.empty() || json == "null") return defaultValue;
        try {
            return Corvane::FromJson<TData>(json);
        } catch (const std::exception&) {
            WarnOfUnreadable(dataKey);
            return defaultValue;
        }
    }
    /// Gives that warning, once for a key: also for callers to whom a loaded value makes no sense.
    void WarnOfUnreadable(const DataKey& dataKey) const {
        if (!warnedOf.insert(dataKey.Key()).second) return;
        Corvane::Log(Corvane::LogLevel::Warning,
                     "the preference " + dataKey.Key() + " can't be read, and counts as not stored");
    }

private:
    virtual void SaveText(const DataKey& dataKey, const std::string& json) = 0;
    /// Empty when there is none.
    virtual std::string LoadText(const DataKey& dataKey) const = 0;

    mutable std::set<std::string> warnedOf;
};

} // namespace Orvel::Template::Vizu
