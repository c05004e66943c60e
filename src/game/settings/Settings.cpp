/*
 * Reads on/off switches from the stored preferences and finds settings by key. A switch is kept as
 * text, so reading it means tidying that text and falling back to a default, while writing stores
 * the text before telling subscribers.
 */
#include "game/settings/Settings.h"

#include "foundation/text/StringExtensions.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

bool IsSwitchedOn(const IPrefsService& prefsService, const DataKey& dataKey, bool byDefault) {
    // Spaces and case don't count: "T rue" gives true. A text such as "1" brings a warning and
    // byDefault, while an empty one gives byDefault silently.
    std::string text = ToolKit::ToLowerInvariant(prefsService.Load<std::string>(dataKey));
    std::erase(text, ' ');
    if (text == "true" || text == "false") return text == "true";
    if (!text.empty()) prefsService.WarnOfUnreadable(dataKey);
    return byDefault;
}

void SettingsDataEntity::SetData(const std::string& data) {
    prefsService.Save(dataKey, data);
    Changed.RaiseUnguarded();
}

SettingsDataEntity& Settings::operator[](std::string_view index) const {
    // Lets "sound" find the entity whose whole key is "settings_sound".
    std::string ownKey = DataKey{"settings", index}.Key();
    for (SettingsDataEntity* entity : components)
        if (std::string key = entity->dataKey.Key(); key == index || key == ownKey) return *entity;
    throw Error("there is no setting \"" + std::string(index) + "\"");
}

void BindSettings(Container& container) {
    for (const DataKey& dataKey : {SettingsSound, SettingsMusic, SettingsVibration})
        container.Bind<SettingsDataEntity>().Single(dataKey);
    container.Bind<Settings>();
}

} // namespace Orvel::Yumbalo
