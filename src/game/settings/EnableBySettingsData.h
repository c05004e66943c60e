#pragma once
#include "framework/ui/select/ButtonData.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

/// Keeps its object active only while a setting has exactly the value of the object's ButtonData.
class EnableBySettingsData final : public Corvane::Component {
    FIELDS(EnableBySettingsData, Key)
public:
    std::string Key;

    void Construct(Settings& newSettings) { settings = &newSettings; }

protected:
    void Wake() override {
        buttonData = Owner().Get<Template::Vizu::ButtonData>();
        (*settings)[Key].Changed.Add(this, &EnableBySettingsData::Follow);
        Follow();
    }

private:
    void Follow() { Owner().SetActive((*settings)[Key].Data() == buttonData->Value); }

    Corvane::Injected<Settings> settings;
    Corvane::Ref<Template::Vizu::ButtonData> buttonData;
};

} // namespace Orvel::Yumbalo
