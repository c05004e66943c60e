#pragma once
#include "corvane/core/JsonText.h"
#include "framework/vizu_services/DataKey.h"

namespace Orvel::Template::Vizu {

/// Keeps values between launches: truth values, whole numbers, texts and registered records.
class IPrefsService {
public:
    virtual ~IPrefsService() = default;

    template<class TData> void Save(const DataKey& dataKey, const TData& data) {
        SaveText(dataKey, Corvane::ToJson(data));
    }
    /// The stored value, or the default when there is none. Throws when what is stored is no TData.
    template<class TData> TData Load(const DataKey& dataKey, const TData& defaultValue = {}) const {
        std::string json = LoadText(dataKey);
        return json.empty() ? defaultValue : Corvane::FromJson<TData>(json);
    }

private:
    virtual void SaveText(const DataKey& dataKey, const std::string& json) = 0;
    /// Empty when there is none.
    virtual std::string LoadText(const DataKey& dataKey) const = 0;
};

} // namespace Orvel::Template::Vizu
