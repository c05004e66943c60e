#pragma once
#include "foundation/enums/ZomaAppUILang.h"

#include <string>
#include <string_view>

/// What the name of a promo bundle tells, and the names that follow from it. It may end in the suffix of its file.
///
///     google-prefab-abc-ico-3-1-en        store, "prefab", app tag, type, code with its revision, language
///
/// The type is the first "ico", else the first "banner", so a tag must hold neither. A part that isn't there is empty.
namespace Orvel::ToolKit::CrossPromotion::StringUtils {

inline constexpr std::string_view PrefabBundlePrefix = "prefab-";

/// Such a name of its parts, in lower case.
std::string GetBundleName(std::string_view appTag, std::string_view bundleType, std::string_view bundleCode,
                          ZomaAppUILang lang);
/// Where the maker's storage has the file of an app's bundle.
std::string GetBundlePath(std::string_view appTag, std::string_view bundleName);

/// The position behind the word's first occurrence; -1 when it has none, or is empty.
int LastLetterInWordIndex(std::string_view sentence, std::string_view word);

std::string GetAppTag(std::string_view fullBundleName);              // abc
std::string GetAppTagAndBundleType(std::string_view fullBundleName); // abc-ico
std::string GetAnalyticsBundleName(std::string_view fullBundleName); // abc-ico-3-1-en
std::string GetBundleVersion(std::string_view fullBundleName);       // 3-1
/// With "#" wherever the tag stood.
std::string GetBundleNameWithoutAppTag(std::string_view fullBundleName);
/// The same bundle of the app that is called `appTag`.
std::string GetBundleNameWithAppTag(std::string_view fullBundleName, std::string_view appTag);
/// `none` for what is no language.
ZomaAppUILang GetLangFromBundleName(std::string_view bundleName);

/// The second part of a code: 0 when that is no number, -1 when there is none.
int GetBundleRevisionFromBundleCode(std::string_view bundleCode);
int GetBundleRevisionFromBundleName(std::string_view fullBundleName);

// The names of scene objects: cp_loader_abc-ico-en, abc-ico-en and abc-banner-en.
std::string GetBundleLoaderGameObjectName(std::string_view fullBundleName);
std::string GetBundleLoaderGameObjectName(std::string_view bundleAppAndType, ZomaAppUILang lang);
std::string GetPrefabObjName(std::string_view appTag, ZomaAppUILang lang, std::string_view bundleType);
std::string GetIconObjName(std::string_view appTag, ZomaAppUILang lang);
std::string GetBannerObjName(std::string_view appTag, ZomaAppUILang lang);

} // namespace Orvel::ToolKit::CrossPromotion::StringUtils
