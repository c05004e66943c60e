#pragma once
#include "framework/ui/select/ButtonData.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// Keeps its object active only while a setting has exactly the value of the object's ButtonData.
class EnableBySettingsData final : public Corvane::Component {
    FIELDS(EnableBySettingsData, key)
public:
    std::string key;

    void Construct(Settings& newSettings) { settings = &newSettings; }

protected:
    void Wake() override {
        buttonData = Owner().Get<Template::Vizu::ButtonData>();
        (*settings)[key].Changed.Add(this, &EnableBySettingsData::Follow);
        Follow();
    }

private:
    void Follow() { Owner().SetActive((*settings)[key].Data() == buttonData->value); }

    Corvane::Injected<Settings> settings;
    Corvane::Ref<Template::Vizu::ButtonData> buttonData;
};

} // namespace Orvel::Yumbalo
