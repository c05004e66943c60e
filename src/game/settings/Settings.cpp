#include "game/settings/Settings.h"

#include <algorithm>

using namespace Corvane;

namespace Orvel::Yumbalo {

bool IsSwitchedOn(const IPrefsService& prefsService, const DataKey& dataKey) {
    std::string text = prefsService.Load<std::string>(dataKey);
    std::erase(text, ' ');
    return !std::ranges::equal(text, std::string_view("false"), {}, [](unsigned char c) { return std::tolower(c); });
}

void SettingsDataEntity::SetData(const std::string& data) {
    prefsService.Save(dataKey, data);
    Changed();
}

SettingsDataEntity& Settings::operator[](std::string_view index) const {
    for (SettingsDataEntity* entity : components)
        if (entity->dataKey.name == index || entity->dataKey.Key() == index) return *entity;
    throw Error("there is no setting \"" + std::string(index) + "\"");
}

void BindSettings(Container& container) {
    for (const DataKey& dataKey : {SettingsSound, SettingsMusic, SettingsVibration})
        container.Bind<SettingsDataEntity>().Single(dataKey);
    container.Bind<Settings>();
}

} // namespace Orvel::Yumbalo
