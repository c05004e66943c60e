/*
 * Answers questions about the device, its apps and its languages, with fixed answers where
 * EnumExtensions::Platform yields corvaneeditor. IsTablet builds on ScreenSize, which builds on
 * Dpi. For languages, GetNativePreferredAppLanguage picks a tag from the user's list, and
 * ApplyLanguageFallbackLogic maps a chosen tag to one that the application can use.
 */
#include "foundation/device/SystemUtilitiesProxy.h"

#include "corvane/app/OtherApps.h"
#include "corvane/core/Log.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Screen.h"
#include "foundation/enums/EnumExtensions.h"
#include "foundation/text/StringExtensions.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace Orvel::ToolKit::SystemUtilitiesProxy {

using namespace Corvane;

namespace {

constexpr float usualDpi = 160, smallestTablet = 6.8f;
constexpr int firstApiWithScripts = 21, firstApiWithLanguageList = 24;

struct Measured {
    std::optional<float> screenSize;
};

bool IsAtDesk() { return EnumExtensions::Platform() == ZomaAppPlatform::corvaneeditor; }

std::string_view LanguageOf(std::string_view tag) { return tag.substr(0, tag.find('-')); }

/// The two scripts of Chinese count as two languages.
bool IsSameLanguage(std::string_view a, std::string_view b) {
    // Both tests are needed. ToZomaAppUILang alone would equate "be" with "ru", and "hi" with
    // "ms", while the language part alone would equate "zh-Hans" with "zh-TW".
    return LanguageOf(a) == LanguageOf(b) && ToZomaAppUILang(a) == ToZomaAppUILang(b);
}

/// Language, script and country, without what else a tag may hold.
std::string AsTheSystemTells(std::string_view tag) {
    const std::vector<std::string_view> parts = Split(tag, '-');
    std::string told(parts[0]);
    if (told.empty()) return told;
    // A script is recognised by its four letters and moves the country one place on. "zh-Hant-HK"
    // stays whole from API level 21 and becomes "zh-HK" below it.
    const bool hasScript = parts.size() > 1 && parts[1].size() == 4;
    if (hasScript && ApiLevel() >= firstApiWithScripts) told += "-" + std::string(parts[1]);
    const std::size_t country = hasScript ? 2 : 1;
    if (country < parts.size() && (parts[country].size() == 2 || parts[country].size() == 3))
        told += "-" + std::string(parts[country]);
    return told;
}

} // namespace

std::int64_t FreeDiskSpace() { return IsAtDesk() ? 100 << 20 : ThisDevice().FreeDiskSpace(); }
int ApiLevel() { return IsAtDesk() ? 0 : ThisDevice().apiLevel; }
bool IsTV() { return !IsAtDesk() && ThisDevice().isTelevision; }

float Dpi() {
    const float told = ThisDevice().dotsPerInch;
    // At the desk anything below 160 is raised to 160, so 96 becomes 160; on a device 96 is kept.
    return told >= (IsAtDesk() ? usualDpi : 1) ? told : usualDpi;
}

float ScreenSize() {
    std::optional<float>& size = PerWorld<Measured>().screenSize;
    // 1920 by 1200 pixels at 320 dots per inch make about 7.1 inches, enough for IsTablet.
    if (!size) size = std::hypot(float(Screen::width), float(Screen::height)) / Dpi();
    return *size;
}

bool IsTablet() {
    const Platform platform = ThisDevice().platform;
    return (platform == Platform::Android || platform == Platform::IPhone) && ScreenSize() >= smallestTablet;
}

bool AppIsInstalled(const std::string& urlApp) { return !IsAtDesk() && IsAppInstalled(urlApp); }

void OpenApp(const std::string& urlApp, bool checkIsInstalled) {
    if (IsAtDesk()) {
        // With the check asked for, nothing happens at the desk, where AppIsInstalled is false for
        // every app.
        if (!checkIsInstalled) OpenUrl(urlApp);
    } else if (!OpenInstalledApp(urlApp)) {
        Log(LogLevel::Info, "SysUtilsProxy: OpenApp: can not open app: " + urlApp);
    }
}

std::string GetNativePreferredAppLanguage(const std::vector<std::string>& languageTags) {
    if (IsAtDesk()) return languageTags.empty() ? "" : languageTags.front();
    const std::vector<std::string>& chosen = ThisDevice().languages;
    if (chosen.empty()) return "";
    if (ApiLevel() < firstApiWithLanguageList) return AsTheSystemTells(chosen.front());
    // The search runs through the user's languages in the outer loop, so their order decides, not
    // that of `languageTags`: "fr", "de" against "en", "de" finds "de".
    const auto match = std::ranges::find_first_of(chosen, languageTags, IsSameLanguage);
    // The result is the device's tag, not the matching one from the list: "de-AT" matched by "de"
    // comes back as "de-AT".
    return AsTheSystemTells(match == chosen.end() ? chosen.front() : *match);
}

std::string ApplyLanguageFallbackLogic(const std::string& chosenLanguage,
                                       const std::vector<std::string>& supportedLanguages) {
    // Must come before front(), which is undefined on an empty vector.
    if (supportedLanguages.empty()) throw OutOfRange("there is no language to fall back on");
    auto isSupported = [&](std::string_view tag) { return std::ranges::count(supportedLanguages, tag) > 0; };
    const std::string& fallback = supportedLanguages.front();
    if (isSupported(chosenLanguage)) return chosenLanguage;

    const std::vector<std::string_view> parts = Split(chosenLanguage, '-');
    const std::string_view base = parts[0];
    if (base.empty()) return fallback;
    // Chinese is settled before the search by base language, which would ignore the script. Only a
    // tag of three parts counts as having one: "zh-Hant-HK" gives "zh-TW", but an unsupported
    // "zh-HK" gives the fallback.
    if (base == "zh") {
        const std::string_view script = parts.size() == 3 ? parts[1] : "";
        return script == "Hans" ? "zh-CN" : script == "Hant" ? "zh-TW" : fallback;
    }
    if (isSupported(base)) return std::string(base);

    const std::string* nearest = nullptr;
    // Among several regions the alphabetically smallest tag wins, whatever the list's order:
    // "pt-AO" with "pt-PT" and "pt-BR" supported gives "pt-BR".
    for (const std::string& tag : supportedLanguages)
        if (IsSameName(tag.substr(0, base.size()), base, TextComparison::IgnoreCase) && (!nearest || tag < *nearest))
            nearest = &tag;
    return nearest ? *nearest : fallback;
}

} // namespace Orvel::ToolKit::SystemUtilitiesProxy
