#pragma once
#include "corvane/system/Preferences.h"
#include "framework/vizu_services/IPrefsService.h"

namespace Orvel::Template::Vizu {

/// Keeps each value as a JSON text among the program's preferences.
class KeyValuePrefsService final : public IPrefsService {
    void SaveText(const DataKey& dataKey, const std::string& json) override {
        Corvane::Preferences::Set(dataKey.Key(), json);
    }
    std::string LoadText(const DataKey& dataKey) const override {
        return Corvane::Preferences::Get(dataKey.Key(), std::string());
    }
};

} // namespace Orvel::Template::Vizu
