#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "framework/vizu_services/IPrefsService.h"

#include <set>

namespace Orvel::Yumbalo {

using Template::Vizu::DataKey;
using Template::Vizu::IPrefsService;

// The switches that parents set: "True" or "False", or nothing as long as nobody has touched them.
inline constexpr DataKey SettingsSound{"settings", "sound"};
inline constexpr DataKey SettingsMusic{"settings", "music"};
inline constexpr DataKey SettingsVibration{"settings", "vibration"};

/// Whether a switch is on: "true" or "false" in small or capital letters, and for everything else its default.
bool IsSwitchedOn(const IPrefsService& prefsService, const DataKey& dataKey, bool byDefault = true);

/// Something with a key. It may hold others; one that can't takes no notice of them.
class DataEntity {
public:
    explicit DataEntity(const DataKey& dataKey) : dataKey(dataKey) {}
    virtual ~DataEntity() = default;

    const DataKey dataKey;

    virtual void Add(DataEntity&) {}
    virtual void Remove(DataEntity&) {}
};

/// One setting. It keeps no copy: what it gives is what is stored.
class SettingsDataEntity : public DataEntity {
public:
    SettingsDataEntity(const DataKey& dataKey, IPrefsService& prefsService)
        : DataEntity(dataKey),
          prefsService(prefsService) {}

    Corvane::Event<> Changed; // after every SetData, also with the same text

    /// Empty when nothing is stored, or nothing that can be read.
    std::string Data() const { return prefsService.Load<std::string>(dataKey); }
    /// Throws what a subscriber of Changed throws; the text is stored all the same.
    void SetData(const std::string& data);

private:
    IPrefsService& prefsService;
};

/// All settings, by name.
class Settings : public DataEntity {
public:
    explicit Settings(Corvane::Every<SettingsDataEntity> components)
        : DataEntity({"", "Settings"}),
          components(components.begin(), components.end()) {}

    /// Further settings, which outlive this. Throws for anything that isn't one.
    void Add(DataEntity& entity) override { components.insert(&dynamic_cast<SettingsDataEntity&>(entity)); }
    void Remove(DataEntity& entity) override { components.erase(&dynamic_cast<SettingsDataEntity&>(entity)); }

    /// By its name ("sound") or its whole key ("settings_sound"). Throws for any other text.
    SettingsDataEntity& operator[](std::string_view index) const;

private:
    std::set<SettingsDataEntity*> components;
};

void BindSettings(Corvane::Container& container);

} // namespace Orvel::Yumbalo
