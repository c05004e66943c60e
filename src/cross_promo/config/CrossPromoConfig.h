#pragma once
#include "corvane/core/Injected.h"
#include "cross_promo/config/BundlesConfig.h"
#include "cross_promo/config/IPickUpAlgorithm.h"
#include "cross_promo/config/TagInfo.h"
#include "cross_promo/config/UserType.h"

namespace Orvel::ToolKit::CrossPromotion {

class AppAvailabilityService;
class CPRemoteSettings;
class CrossPromoConfigCache;

/// The apps to promote in one language, the most wanted first. That of `none` serves all languages without their own.
struct PriorityListEntry {
    FIELDS(PriorityListEntry, language, tags)
    static constexpr std::size_t MostTags = 100; // the rest isn't read: each costs a log line in every frame

    ZomaAppUILang language = ZomaAppUILang::none;
    std::vector<TagInfo> tags{};

private:
    void AfterLoad() { tags.resize(std::min(tags.size(), MostTags)); }
};

struct UserTypeList {
    FIELDS(UserTypeList, userType, languages)

    UserType userType = UserType::NotPaying;
    std::vector<PriorityListEntry> languages{};
};

/// The promotion state: which of the maker's apps to promote. An app is *usable* in a language when it has valid
/// bundles for it. Its tag is *valid* when it also has a weight, isn't installed, and may be shown in the user's
/// country. A state without any list promotes nothing.
class CrossPromoConfig : public BaseConfig<CrossPromoConfig> {
    FIELDS(CrossPromoConfig, codeVersion, priorities, inappPriorities)
public:
    static constexpr char LocalPrefsTopic[] = "cps";
    static constexpr ConfigPathProvider PathProvider{"crosspromostate", 3};

    CrossPromoConfig() = default;
    CrossPromoConfig(const CrossPromoConfig&) = delete; // its picker refers to it

    /// Before all else. The services outlive it.
    void Initialize(UserType user, std::shared_ptr<const BundlesConfig> bundles, CPRemoteSettings& remoteSettings,
                    AppAvailabilityService& availability, CrossPromoConfigCache& configCache);

    /// The list for this kind of user, else the first, with a warning.
    UserTypeList& CurrentUserTypeList();
    /// A language without an entry gets a copy of that of `none`, for good. The next such copy ends the reference.
    PriorityListEntry& GetCurrentIconsPriorityEntry(ZomaAppUILang language);
    std::vector<TagInfo> GetCurrentTags(ZomaAppUILang language) { return GetCurrentIconsPriorityEntry(language).tags; }

    bool IsUsable(const std::string& tag, ZomaAppUILang language) const { return UsableBundle(tag, language); }
    /// Each once, as listed. The cache keeps the answer.
    std::vector<std::string> GetValidTags(ZomaAppUILang language);
    /// The apps of the valid tags as the picker orders them. The cache keeps the answer. Throws OutOfRange when remote
    /// configuration names an algorithm that there isn't.
    std::vector<AppBundleInfo> GetBundles(ZomaAppUILang language);

    // The usable apps, each once, as listed.
    std::vector<AppBundleInfo> GetPromoTagsListForLanguage(ZomaAppUILang language);
    std::vector<AppBundleInfo> GetInAppTagsListForLanguage(ZomaAppUILang language) const;

    /// Empty for an app without bundles.
    std::string GetBannerBundleName(const std::string& appTag, ZomaAppUILang language) const;

    /// Lets the picker move an app back that the user has opened, and saves the state. Throws OutOfRange, and saves
    /// nothing, for an unknown algorithm or a weight that is out of all bounds.
    void PickUpPromos(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language);

private:
    IPickUpAlgorithm& TagsPicker();
    const AppBundleInfo* UsableBundle(const std::string& tag, ZomaAppUILang language) const;
    bool IsValid(const TagInfo& info, ZomaAppUILang language) const;
    std::vector<AppBundleInfo> UsableBundles(const std::vector<PriorityListEntry>& entries,
                                             ZomaAppUILang language) const;

    std::vector<UserTypeList> priorities;
    std::vector<PriorityListEntry> inappPriorities;

    UserType userType = UserType::NotPaying;
    std::shared_ptr<const BundlesConfig> bundlesConfig;
    Corvane::Injected<CPRemoteSettings> cpRemoteSettings;
    Corvane::Injected<AppAvailabilityService> appAvailability;
    Corvane::Injected<CrossPromoConfigCache> cache;
    std::unique_ptr<IPickUpAlgorithm> tagsPicker;
};

} // namespace Orvel::ToolKit::CrossPromotion
