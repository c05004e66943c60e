/*
 * Works out which apps to promote in a language from the priority lists, the bundles that exist,
 * and what is installed or available in the user's country. Initialize must come before the
 * queries, which use the services it stores. GetBundles asks the picker for an order, the picker
 * calls back into GetValidTags, and both answers are cached by language. PickUpPromos changes the
 * lists through the picker, drops that language's answers and saves.
 */
#include "cross_promo/config/CrossPromoConfig.h"

#include "cross_promo/config/AppAvailabilityService.h"
#include "cross_promo/config/CrossPromoConfigCache.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "services/logging/LogFactory.h"

#include <unordered_set>

namespace Orvel::ToolKit::CrossPromotion {

static ILog& Logger() { return LogFactory::CreateFor<CrossPromoConfig>(); }

/// That of the language, else that of `none`, else null.
static const PriorityListEntry* EntryFor(const std::vector<PriorityListEntry>& entries, ZomaAppUILang language) {
    for (ZomaAppUILang wanted : {language, ZomaAppUILang::none})
        if (auto entry = std::ranges::find(entries, wanted, &PriorityListEntry::language); entry != entries.end())
            return &*entry;
    return nullptr;
}

void CrossPromoConfig::Initialize(UserType user, std::shared_ptr<const BundlesConfig> bundles,
                                  CPRemoteSettings& remoteSettings, AppAvailabilityService& availability,
                                  CrossPromoConfigCache& configCache) {
    userType = user;
    bundlesConfig = std::move(bundles);
    cpRemoteSettings = &remoteSettings;
    appAvailability = &availability;
    cache = &configCache;
}

UserTypeList& CrossPromoConfig::CurrentUserTypeList() {
    // One empty entry for `none` makes front() below valid, and gives the lookups a fallback
    // without an error.
    if (priorities.empty()) priorities.push_back({.userType = userType, .languages = {PriorityListEntry()}});
    if (auto own = std::ranges::find(priorities, userType, &UserTypeList::userType); own != priorities.end())
        return *own;
    Logger().Warning("Can't find UserTypeList for user: {0}. Using the first one present: {1}", userType,
                     priorities.front().userType);
    return priorities.front();
}

PriorityListEntry& CrossPromoConfig::GetCurrentIconsPriorityEntry(ZomaAppUILang language) {
    std::vector<PriorityListEntry>& entries = CurrentUserTypeList().languages;
    if (auto own = std::ranges::find(entries, language, &PriorityListEntry::language); own != entries.end())
        return *own;

    // With its own copy the language has its own order and weights, so an app opened in it moves
    // back there alone. Without an entry for `none` the new one is empty; the error isn't repeated
    // for this language, as the next call finds the entry.
    PriorityListEntry copy{.language = language};
    if (const PriorityListEntry* standard = EntryFor(entries, ZomaAppUILang::none))
        copy.tags = standard->tags;
    else
        Logger().Error("couldn't find a priority list entry for the 'none' language");
    return entries.emplace_back(std::move(copy));
}

const AppBundleInfo* CrossPromoConfig::UsableBundle(const std::string& tag, ZomaAppUILang language) const {
    const AppBundleInfo* bundle = bundlesConfig->GetBundleWithTag(tag);
    return bundle && bundle->ItemIsValid() && bundle->IsLanguageAvailable(language) ? bundle : nullptr;
}

bool CrossPromoConfig::IsValid(const TagInfo& info, ZomaAppUILang language) const {
    const AppBundleInfo* bundle = UsableBundle(info.tag, language); // never that of this app
    return bundle && info.weight > 0 && !bundle->IsInstalled() &&
           appAvailability->IsAppAvailableInUserCountry(info.tag);
}

std::vector<std::string> CrossPromoConfig::GetValidTags(ZomaAppUILang language) {
    // An empty list is an answer as well: the cache gives null only when nothing was stored.
    if (const auto* cached = cache->TryGetTags(language)) return *cached;
    std::vector<std::string> tags;
    std::unordered_set<std::string_view> taken;
    // Validity is tested before the tag is taken, so an entry without weight doesn't block a later
    // one: if a tag is listed with weights 0 and 0.3, the second entry brings it in. The views in
    // `taken` point into these entries, which must not change during the loop.
    for (const TagInfo& info : GetCurrentIconsPriorityEntry(language).tags)
        if (IsValid(info, language) && taken.insert(info.tag).second) tags.push_back(info.tag);
    cache->AddTags(language, tags);
    return tags;
}

std::vector<AppBundleInfo> CrossPromoConfig::GetBundles(ZomaAppUILang language) {
    if (const auto* cached = cache->TryGetBundles(language)) return *cached;
    std::vector<AppBundleInfo> bundles;
    // Cached tags may stem from a former state with other bundles, so each is looked up again in
    // those of this one.
    for (const std::string& tag : TagsPicker().PickTags(language))
        if (const AppBundleInfo* bundle = UsableBundle(tag, language)) bundles.push_back(*bundle);
    cache->AddBundles(language, bundles);
    return bundles;
}

std::vector<AppBundleInfo> CrossPromoConfig::UsableBundles(const std::vector<PriorityListEntry>& entries,
                                                           ZomaAppUILang language) const {
    // This falls back to the list of `none` without making a copy for the language. Weight,
    // installation and country play no part in what follows.
    const PriorityListEntry* entry = EntryFor(entries, language);
    if (!entry) return {};
    std::vector<AppBundleInfo> bundles;
    std::unordered_set<const AppBundleInfo*> taken;
    for (const TagInfo& info : entry->tags)
        if (const AppBundleInfo* bundle = UsableBundle(info.tag, language); bundle && taken.insert(bundle).second)
            bundles.push_back(*bundle);
    return bundles;
}

std::vector<AppBundleInfo> CrossPromoConfig::GetPromoTagsListForLanguage(ZomaAppUILang language) {
    return UsableBundles(CurrentUserTypeList().languages, language);
}

std::vector<AppBundleInfo> CrossPromoConfig::GetInAppTagsListForLanguage(ZomaAppUILang language) const {
    return UsableBundles(inappPriorities, language);
}

std::string CrossPromoConfig::GetBannerBundleName(const std::string& appTag, ZomaAppUILang language) const {
    return bundlesConfig->GetBannerBundleName(appTag, language);
}

void CrossPromoConfig::PickUpPromos(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language) {
    cache->Clear(language); // by the tags of a former state, all apps that are new in this one would lose their weight
    TagsPicker().UpdateTags(appIdentifier, language);
    // UpdateTags may have cached the valid tags as they were before its change. Without this
    // second call the next GetBundles would start from that old order.
    cache->Clear(language);
    SaveToFile();
}

IPickUpAlgorithm& CrossPromoConfig::TagsPicker() {
    // The picker is made on first use and kept, so a later change of the remote settings doesn't
    // reach a state that has one. If Create throws, the pointer stays null and the next call tries
    // again.
    if (!tagsPicker)
        tagsPicker = PickUpAlgorithmFactory::Create(AlgorithmType(cpRemoteSettings->GetChangeListAlgorithmValue()),
                                                    *this, cpRemoteSettings->GetShiftingValue());
    return *tagsPicker;
}

} // namespace Orvel::ToolKit::CrossPromotion
