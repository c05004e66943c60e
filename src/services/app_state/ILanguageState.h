#pragma once
#include "corvane/core/Event.h"
#include "foundation/enums/ZomaAppUILang.h"

namespace Orvel::ToolKit::App {

struct LanguageChangedEventArgs {
    ZomaAppUILang PreviousLanguage, CurrentLanguage; // the previous one is none when nobody had asked for it
    friend bool operator==(const LanguageChangedEventArgs&, const LanguageChangedEventArgs&) = default;
};

/// The language that the interface speaks. Main thread only.
class ILanguageState {
public:
    virtual ~ILanguageState() = default;

    /// The texts have changed already. A listener that throws stops the others, and the choice isn't stored.
    Corvane::Event<LanguageChangedEventArgs> AppLanguageChanged;

    /// That of the settings, or, where they have several, the one that the device's user likes best.
    virtual ZomaAppUILang DefaultLanguage() = 0;
    /// The one that was chosen, in an app with several also at an earlier launch; else the default. The texts follow it
    /// from the first time that it is read or set.
    virtual ZomaAppUILang CurrentLanguage() = 0;
    /// What is no language is an error line, and changes nothing.
    virtual void SetCurrentLanguage(ZomaAppUILang language) = 0;
    /// By name ("ptBR") or number; throws for any other text.
    virtual void SetLanguageFromStringCode(std::string_view code) = 0;
};

} // namespace Orvel::ToolKit::App
