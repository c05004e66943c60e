/*
 * Translates between the engine's platforms, language tags and the toolkit's own enums. The tag
 * functions work on the enumerators' names, which hold language and region without a hyphen, so
 * renaming an enumerator changes the tags. ToZomaAppUILang instead reduces a device's tag to what
 * the interface can speak.
 */
#include "foundation/enums/EnumExtensions.h"

#include "foundation/text/Enum.h"

#include <algorithm>

namespace Orvel::ToolKit {

ZomaAppPlatform ToZomaAppPlatform(Corvane::Platform platform) {
    switch (platform) {
    case Corvane::Platform::IPhone: return ZomaAppPlatform::ios;
    case Corvane::Platform::Android: return ZomaAppPlatform::android;
    case Corvane::Platform::WindowsStoreX86:
    case Corvane::Platform::WindowsStoreX64:
    case Corvane::Platform::WindowsStoreArm: return ZomaAppPlatform::wsa;
    case Corvane::Platform::AppleTv: return ZomaAppPlatform::tvos;
    // SystemUtilitiesProxy treats whatever ends here as a developer's desk.
    default: return ZomaAppPlatform::corvaneeditor;
    }
}

std::string ToBCP47Tag(ZomaAppUILang language) {
    if (language == ZomaAppUILang::none) return "en";
    if (language == ZomaAppUILang::zh) return "zh-CN";
    std::string tag = ConvertToString(language);
    // The hyphen goes behind the two letters of the language: "zhTW" becomes "zh-TW".
    if (tag.size() > 2) tag.insert(2, "-");
    return tag;
}

std::string ToXCodeLocalIdentifier(ZomaAppUILang language) {
    std::string identifier = ToBCP47Tag(language);
    std::ranges::replace(identifier, '-', '_');
    return identifier;
}

std::string ToISO639_1(ZomaAppUILang language) {
    return language == ZomaAppUILang::none ? "uni" : ConvertToString(language);
}

ZomaAppUILang ConvertBCP47TagToZomaAppLanguage(std::string_view tag, ZomaAppUILang defaultLanguage) {
    // Mirrors the special case in ToBCP47Tag, whose tag for zh has a region that the name lacks.
    if (tag == "zh-CN") return ZomaAppUILang::zh;
    std::string name(tag);
    std::erase(name, '-');
    return ConvertToEnum(name, defaultLanguage);
}

ZomaAppUILang ToZomaAppUILang(std::string_view deviceLanguage) {
    using enum ZomaAppUILang;
    auto has = [&](std::string_view part) { return deviceLanguage.find(part) != deviceLanguage.npos; };
    const std::string_view language = deviceLanguage.substr(0, deviceLanguage.find('-'));
    if (language == "be") return ru;
    if (language == "hi" || language == "ms") return none; // only chosen by hand
    // "-Hans" is tested first so that the script outranks the region: "zh-Hans-HK" isn't zhTW, but
    // "zh-HK" is.
    if (language == "zh" && !has("-Hans") && (has("-Hant") || has("-TW") || has("-HK") || has("-MO"))) return zhTW;
    // Only the part before the first hyphen is parsed, so a region is dropped here.
    return Corvane::ParseEnum<ZomaAppUILang>(language).value_or(none);
}

} // namespace Orvel::ToolKit
