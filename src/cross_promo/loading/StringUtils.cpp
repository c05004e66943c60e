/*
 * Builds the names of promo bundles and takes them apart again by searching for fixed words and
 * dashes. The readers share two anchors: TagBegin finds where the app tag starts, FindType where
 * the type lies, and the other parts are cut relative to these. In google-prefab-abc-ico-3-1-en
 * the tag begins at 14, the type covers 18 to 21, and the last dash is at 25. No state is kept, so
 * the functions may be called in any order.
 */
#include "cross_promo/loading/StringUtils.h"

#include "corvane/system/Format.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/Parse.h"
#include "foundation/enums/EnumExtensions.h"
#include "foundation/text/ConversionExtensions.h"
#include "foundation/text/StringExtensions.h"

namespace Orvel::ToolKit::CrossPromotion::StringUtils {

using namespace Corvane;

constexpr std::size_t Nowhere = std::string_view::npos;

/// Empty unless the end lies behind the beginning.
static std::string Between(std::string_view text, std::size_t begin, std::size_t end) {
    // An end of npos is fine, since substr stops at the end of the text.
    return begin < end ? std::string(text.substr(begin, end - begin)) : "";
}

static std::size_t TagBegin(std::string_view name) {
    // A name without the prefix gives -1, which becomes 0, so abc-ico-3-1-en is read from its
    // first letter.
    return std::size_t(std::max(LastLetterInWordIndex(name, PrefabBundlePrefix), 0));
}

namespace {
struct Place {
    std::size_t begin, end;
};
} // namespace

static std::optional<Place> FindType(std::string_view name) {
    // The order of this list decides, not the position in the name: a banner is looked for only
    // when there is no ico at all.
    for (std::string_view type : {std::string_view(CrossConstants::DefaultIcoBundleName),
                                  std::string_view(CrossConstants::DefaultBannerBundleName)})
        if (const std::size_t at = name.find(type); at != Nowhere) return Place{at, at + type.size()};
    return std::nullopt;
}

static std::string LowerName(ZomaAppUILang lang) { return ToLowerInvariant(EnumText(lang)); }

std::string GetBundleName(std::string_view appTag, std::string_view bundleType, std::string_view bundleCode,
                          ZomaAppUILang lang) {
    // The readers look for PrefabBundlePrefix, so the second part with its dash must go on
    // matching it.
    return ToLowerInvariant(Format("{0}-{1}-{2}-{3}-{4}-{5}", AutoDetect(ZomaAppStore::std),
                                   CrossConstants::DefaultPrefabBundleName, appTag, bundleType, bundleCode, lang));
}

std::string GetBundlePath(std::string_view appTag, std::string_view bundleName) {
    // The suffix is added here, so the bundle name must come without it.
    return Format("app-communication/release/{0}/{1}{2}", appTag, bundleName, CrossConstants::AssetBundleSuffix);
}

int LastLetterInWordIndex(std::string_view sentence, std::string_view word) {
    const std::size_t at = sentence.find(word);
    return word.empty() || at == Nowhere ? -1 : int(at + word.size());
}

std::string GetAppTag(std::string_view fullBundleName) {
    const std::optional<Place> type = FindType(fullBundleName);
    if (!type) return GetAnalyticsBundleName(fullBundleName);
    // The 1 taken off is the dash before the type. At position 0 the subtraction would wrap round
    // to npos and return the whole name as the tag.
    return type->begin == 0 ? "" : Between(fullBundleName, TagBegin(fullBundleName), type->begin - 1);
}

std::string GetAppTagAndBundleType(std::string_view fullBundleName) {
    const std::optional<Place> type = FindType(fullBundleName);
    // Without a type the cut runs to the end of the name.
    return Between(fullBundleName, TagBegin(fullBundleName), type ? type->end : fullBundleName.size());
}

std::string GetAnalyticsBundleName(std::string_view fullBundleName) {
    return std::string(fullBundleName.substr(TagBegin(fullBundleName)));
}

std::string GetBundleVersion(std::string_view fullBundleName) {
    const std::optional<Place> type = FindType(fullBundleName);
    const std::size_t lastDash = fullBundleName.rfind('-');
    // The version lies between the dash after the type and the last dash: 22 to 25 in the example,
    // which is 3-1. For abc-ico-en both are the same dash, so the beginning, 8, is past the end,
    // 7, and the result is empty.
    return type && lastDash != Nowhere ? Between(fullBundleName, type->end + 1, lastDash) : "";
}

std::string GetBundleNameWithoutAppTag(std::string_view fullBundleName) {
    return GetBundleNameWithAppTag(fullBundleName, "#");
}

std::string GetBundleNameWithAppTag(std::string_view fullBundleName, std::string_view appTag) {
    const std::string former = GetAppTag(fullBundleName);
    std::string name(fullBundleName);
    // An empty tag would be found at every position, and the loop below would never end.
    if (former.empty()) return name;
    // The search goes on behind the inserted text, so a new tag that contains the old one, such as
    // abcd for abc, isn't replaced again.
    for (std::size_t at = name.find(former); at != Nowhere; at = name.find(former, at + appTag.size()))
        name.replace(at, former.size(), appTag);
    return name;
}

ZomaAppUILang GetLangFromBundleName(std::string_view bundleName) {
    const std::size_t lastDash = bundleName.rfind('-');
    if (lastDash == Nowhere) return ZomaAppUILang::none;
    // The suffix is searched from the last dash on. If it is missing, find gives npos and the text
    // runs to the end.
    const std::string text =
        Between(bundleName, lastDash + 1, bundleName.find(CrossConstants::AssetBundleSuffix, lastDash));
    for (const EnumName& language : NamesOf<ZomaAppUILang>())
        if (IsSameName(language.name, text, TextComparison::IgnoreCase)) return ZomaAppUILang(language.value);
    return ZomaAppUILang::none;
}

int GetBundleRevisionFromBundleCode(std::string_view bundleCode) {
    const std::vector<std::string_view> parts = Parse::SplitWithoutEmptyEntries(bundleCode, '-');
    // 3-1 gives 1, 3-x gives 0, and 3 alone gives -1, as does an empty code.
    return parts.size() < 2 ? -1 : TryFromText<int>(parts[1]).value_or(0);
}

int GetBundleRevisionFromBundleName(std::string_view fullBundleName) {
    return GetBundleRevisionFromBundleCode(GetBundleVersion(fullBundleName));
}

std::string GetBundleLoaderGameObjectName(std::string_view fullBundleName) {
    // The code is dropped, so all revisions of a bundle in one language share a loader name.
    return GetBundleLoaderGameObjectName(GetAppTagAndBundleType(fullBundleName), GetLangFromBundleName(fullBundleName));
}

std::string GetBundleLoaderGameObjectName(std::string_view bundleAppAndType, ZomaAppUILang lang) {
    return "cp_loader_" + std::string(bundleAppAndType) + "-" + LowerName(lang);
}

std::string GetPrefabObjName(std::string_view appTag, ZomaAppUILang lang, std::string_view bundleType) {
    return std::string(appTag) + "-" + std::string(bundleType) + "-" + LowerName(lang);
}

std::string GetIconObjName(std::string_view appTag, ZomaAppUILang lang) {
    return GetPrefabObjName(appTag, lang, CrossConstants::DefaultIcoBundleName);
}

std::string GetBannerObjName(std::string_view appTag, ZomaAppUILang lang) {
    return GetPrefabObjName(appTag, lang, CrossConstants::DefaultBannerBundleName);
}

} // namespace Orvel::ToolKit::CrossPromotion::StringUtils
