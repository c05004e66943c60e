#pragma once
#include "corvane/system/Device.h"
#include "foundation/enums/ZomaAppPlatform.h"
#include "foundation/enums/ZomaAppStore.h"
#include "foundation/enums/ZomaAppUILang.h"

namespace Orvel::ToolKit {

/// The store that `std` stands for; any other one unchanged.
constexpr ZomaAppStore AutoDetect(ZomaAppStore store) {
    return store == ZomaAppStore::std ? ZomaAppStore::google : store;
}

ZomaAppPlatform ToZomaAppPlatform(Corvane::Platform platform);
namespace EnumExtensions {
/// The one that the program runs on.
inline ZomaAppPlatform Platform() { return ToZomaAppPlatform(Corvane::ThisDevice().platform); }
} // namespace EnumExtensions

/// The tag of a language, such as "en-GB"; "en" for none, empty for a number that is no language.
std::string ToBCP47Tag(ZomaAppUILang language);
/// The same with "_" in place of "-".
std::string ToXCodeLocalIdentifier(ZomaAppUILang language);
/// The name of a language, with its region if it has one; "uni" for none.
std::string ToISO639_1(ZomaAppUILang language);

/// The language of a tag, or the default. A tag without a language is logged, an empty one isn't.
ZomaAppUILang ConvertBCP47TagToZomaAppLanguage(std::string_view tag, ZomaAppUILang defaultLanguage);
/// What the interface speaks on a device that is set to this language (a tag such as "be-BY"); none if it can't.
ZomaAppUILang ToZomaAppUILang(std::string_view deviceLanguage);

} // namespace Orvel::ToolKit
