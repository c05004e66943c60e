/*
 * Chooses the apps that a transfer banner may invite to. A query picks the user entry first, then
 * a language list within it, and last ranks the tags of that list by whether their apps are
 * installed. Remote settings are read during the query and not kept, so the same question may get
 * another answer later. Initialize has to run first.
 */
#include "cross_promo/config/AppTransferConfig.h"

#include "cross_promo/service/CPRemoteSettings.h"
#include "services/logging/LogFactory.h"

#include <map>

namespace Orvel::ToolKit::CrossPromotion {

static ILog& Logger() { return LogFactory::CreateFor<AppTransferConfig>(); }

void AppTransferConfig::Initialize(UserType user, CPRemoteSettings& settings, AppsIdentifiersController& registry) {
    userType = user;
    remoteSettings = &settings;
    appsIdentifiers = &registry;
}

const UserInfo& AppTransferConfig::CurrentUserInfo() const {
    // Static, because callers get a reference that must outlive this call. It has no languages, so
    // the queries built on it come out empty too.
    static const UserInfo nobody;
    if (users.empty()) return nobody;

    const bool payingCounts = remoteSettings->GetInterConfigSettings().Settings.PayingUser;
    for (const UserInfo& user : users)
        if (payingCounts ? user.userType == userType : user.userType != UserType::PayingInThisApp) return user;
    Logger().Warning("Can't find UserInfo for user: {0}. Using the first one present: {1}", userType,
                     users.front().userType);
    return users.front();
}

const LanguageInfo& AppTransferConfig::AvailableList(ZomaAppUILang requiredLanguage) const {
    static const LanguageInfo nothing;
    const std::vector<LanguageInfo>& lists = CurrentUserInfo().languages;
    if (lists.empty()) return nothing;

    if (auto own = std::ranges::find(lists, requiredLanguage, &LanguageInfo::language); own != lists.end()) return *own;
    if (auto none = std::ranges::find(lists, ZomaAppUILang::none, &LanguageInfo::language); none != lists.end()) {
        Logger().Warning("Can't find language: {0}. Using default language: {1}", requiredLanguage, none->language);
        return *none;
    }
    Logger().Warning("Can't find language: {0}. Using the first one present: {1}", requiredLanguage,
                     lists.front().language);
    return lists.front();
}

ZomaAppUILang AppTransferConfig::DetectAvailableLanguage(ZomaAppUILang requiredLanguage) const {
    // Without any lists this is `none`, the default of an empty LanguageInfo.
    return AvailableList(requiredLanguage).language;
}

std::vector<std::string> AppTransferConfig::GetTagsForLanguage(ZomaAppUILang language) const {
    const int priorityOfInstalled = remoteSettings->GetInterConfigSettings().Settings.InstalledApp;
    // Highest rank first. Equal keys stay in order of insertion, which keeps the listed order
    // within a rank. For a, b, c with b installed, an InstalledApp of 2 gives b, a, c; 1 gives a,
    // b, c; and 0 gives a, c, since the last loop drops ranks below 1.
    std::multimap<int, std::string, std::greater<>> ranked;
    for (const std::string& tag : AvailableList(language).appTags)
        ranked.emplace(appsIdentifiers->IsInstalled(tag) ? priorityOfInstalled : 1, tag);

    std::vector<std::string> tags;
    for (const auto& [priority, tag] : ranked)
        if (priority >= 1) tags.push_back(tag);
    return tags;
}

} // namespace Orvel::ToolKit::CrossPromotion
