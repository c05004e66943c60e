#pragma once
#include "services/app_config/AppSettings.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit::App {

/// Keeps the chosen language in the engine's preferences, and tells the messenger of it, too (AMEvents::langUI).
class LanguageState final : public ILanguageState {
public:
    explicit LanguageState(Corvane::Ref<IAppSettings> settings) : settings(settings) {}

    ZomaAppUILang DefaultLanguage() override;
    ZomaAppUILang CurrentLanguage() override;
    void SetCurrentLanguage(ZomaAppUILang language) override;
    void SetLanguageFromStringCode(std::string_view code) override;

private:
    Corvane::Ref<IAppSettings> settings;
    ZomaAppUILang defaultLanguage = ZomaAppUILang::none, current = ZomaAppUILang::none; // until somebody asks
};

} // namespace Orvel::ToolKit::App
