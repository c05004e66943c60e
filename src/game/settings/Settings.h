#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "framework/vizu_services/IPrefsService.h"

#include <vector>

namespace Orvel::Yumbalo {

using Template::Vizu::DataKey;
using Template::Vizu::IPrefsService;

// The switches that parents set: "True" or "False", or nothing as long as nobody has touched them.
inline constexpr DataKey SettingsSound{"settings", "sound"};
inline constexpr DataKey SettingsMusic{"settings", "music"};
inline constexpr DataKey SettingsVibration{"settings", "vibration"};

/// Whether a switch is on, as it is for everything but "false" in small or capital letters.
bool IsSwitchedOn(const IPrefsService& prefsService, const DataKey& dataKey);

/// One setting. It keeps no copy: what it gives is what is stored.
class SettingsDataEntity {
public:
    SettingsDataEntity(const DataKey& dataKey, IPrefsService& prefsService)
        : dataKey(dataKey),
          prefsService(prefsService) {}

    const DataKey dataKey;
    Corvane::Event<> Changed; // after every SetData, also with the same text

    /// Empty when nothing is stored.
    std::string Data() const { return prefsService.Load<std::string>(dataKey); }
    void SetData(const std::string& data);

private:
    IPrefsService& prefsService;
};

/// All settings, by name.
class Settings {
public:
    explicit Settings(Corvane::Every<SettingsDataEntity> components) : components(std::move(components.services)) {}

    /// By its name ("sound") or its whole key ("settings_sound"). Throws for any other text.
    SettingsDataEntity& operator[](std::string_view index) const;

private:
    std::vector<SettingsDataEntity*> components;
};

void BindSettings(Corvane::Container& container);

} // namespace Orvel::Yumbalo
