#pragma once
#include "corvane/system/ScreenSleep.h"
#include "foundation/enums/ZomaAppUILang.h"
#include "foundation/serialization/SerializableDictionaryBase.h"
#include "foundation/text/Enum.h"

namespace Orvel::ToolKit::App {

using ZomaAppUILangAndBoolDictionary = SerializableDictionaryBase<ZomaAppUILang, bool>;

/// Which languages the interface speaks, how it clicks, and whether the screen may sleep.
struct UISettings {
    FIELDS(UISettings, isMultiLang, clickName, sleepTimeout, defaultLang, supportedLanguages)
    static constexpr int LangCount = 19;
    static constexpr char UriTexts[] = "UI/Texts/", UriTextures[] = "UI/Textures/", UriSounds[] = "UI/Sounds/";

    bool isMultiLang = false;
    std::string clickName = "SingleClick";
    int sleepTimeout = Corvane::ScreenSleep::SystemSetting;
    ZomaAppUILang defaultLang = ZomaAppUILang::none;
    ZomaAppUILangAndBoolDictionary supportedLanguages;

    std::string DefaultLangStr() const { return ConvertToString(defaultLang); }
    std::string UriClick() const { return UriSounds + clickName; }
    /// Whether it could be the default. With several languages, one that the map doesn't name throws.
    bool ValidateDefaultLang(ZomaAppUILang language) const {
        return language != ZomaAppUILang::none && (!isMultiLang || supportedLanguages.At(language));
    }
};
using IUISettings = UISettings;

} // namespace Orvel::ToolKit::App
