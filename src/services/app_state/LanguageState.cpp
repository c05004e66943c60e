/*
 * Chooses the interface's language and announces changes. The default is worked out once from the
 * settings, and the current language starts from the stored choice or from that default; in both
 * fields none means not yet known. A change sets the text language first, then sends the message,
 * raises the event and stores the choice.
 */
#include "services/app_state/LanguageState.h"

#include "corvane/system/Messenger.h"
#include "corvane/system/Preferences.h"
#include "corvane/text/Translation.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "foundation/text/StringExtensions.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::App {

using namespace Corvane;
using enum ZomaAppUILang;

namespace {

constexpr char storedLanguage[] = "ZomaAppUIViewEvent.LangUI";

bool IsLanguage(ZomaAppUILang value) { return value != none && Enum<ZomaAppUILang>::HasValue(value); }

/// The supported language that the device's user likes best.
ZomaAppUILang Preferred(const std::vector<ZomaAppUILang>& supported, ZomaAppUILang otherwise) {
    // The fallback goes first and isn't repeated: with fallback en and supported ru and en, the
    // order is en, ru. It is offered even if it isn't among the supported ones.
    std::vector<std::string> tags{ToBCP47Tag(otherwise)};
    for (ZomaAppUILang language : supported)
        if (language != otherwise) tags.push_back(ToBCP47Tag(language));
    const std::string chosen = SystemUtilitiesProxy::GetNativePreferredAppLanguage(tags);
    const ZomaAppUILang nearest =
        ConvertBCP47TagToZomaAppLanguage(SystemUtilitiesProxy::ApplyLanguageFallbackLogic(chosen, tags), none);
    // A result outside the supported list, or none for an unknown tag, gives way to the fallback.
    return std::ranges::count(supported, nearest) ? nearest : otherwise;
}

ZomaAppUILang DefaultOf(const UISettings& ui) {
    const bool hasDefault = IsLanguage(ui.defaultLang);
    // An app with a single language ignores the supported list, and speaks ru when its default is
    // no valid language.
    if (!ui.isMultiLang) return hasDefault ? ui.defaultLang : ru;

    std::vector<ZomaAppUILang> supported;
    for (auto [language, isSupported] : ui.supportedLanguages)
        if (isSupported && IsLanguage(language)) supported.push_back(language);
    if (supported.empty()) return hasDefault ? ui.defaultLang : en;
    return Preferred(supported, hasDefault ? ui.defaultLang : supported.front());
}

ZomaAppUILang Stored(ZomaAppUILang otherwise) {
    const ZomaAppUILang stored = ConvertToEnum(Preferences::Get(storedLanguage, std::string()), otherwise);
    // The stored text can convert to a value that is no language, so the result is checked once
    // more.
    return IsLanguage(stored) ? stored : otherwise;
}

} // namespace

ZomaAppUILang LanguageState::DefaultLanguage() {
    if (defaultLanguage == none) defaultLanguage = DefaultOf(settings->ui);
    return defaultLanguage;
}

ZomaAppUILang LanguageState::CurrentLanguage() {
    if (current != none) return current;
    // Only an app with several languages reads the stored choice, although SetCurrentLanguage
    // writes it in either case.
    current = settings->ui.isMultiLang ? Stored(DefaultLanguage()) : DefaultLanguage();
    SetTextLanguage(ToBCP47Tag(current));
    return current;
}

void LanguageState::SetCurrentLanguage(ZomaAppUILang language) {
    if (!IsLanguage(language)) return Log(LogLevel::Error, WithTime("CurrentLang: attempt set " + EnumText(language)));
    // Before the first read the previous value is none, so even setting the default then counts as
    // a change and is announced.
    const ZomaAppUILang previous = std::exchange(current, language);
    if (previous == language) return;

    SetTextLanguage(ToBCP47Tag(language));
    Messenger::Send(AMEvents::langUI, language);
    AppLanguageChanged.RaiseUnguarded({previous, language});
    // If a listener picks en while ru is being announced, the inner call stores en, and this line
    // must write en again and not ru.
    Preferences::Set(storedLanguage, ConvertToString(current)); // a listener may have chosen again
    Preferences::Flush();
}

void LanguageState::SetLanguageFromStringCode(std::string_view code) {
    SetCurrentLanguage(ConvertToEnum<ZomaAppUILang>(code));
}

} // namespace Orvel::ToolKit::App
