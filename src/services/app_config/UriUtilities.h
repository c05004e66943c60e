#pragma once
#include "foundation/enums/ZomaAppStore.h"
#include "services/app_config/AppCommonConfig.h"
#include "services/app_config/AppSettings.h"

namespace Orvel::ToolKit::App {

/// The links by which the app leaves itself: how they are put together, opened and counted.
class UriUtilities {
public:
    explicit UriUtilities(Corvane::Ref<IAppSettings> settings) : settings(settings) {}

    /// An app's page in the store. Whatever `appId` holds, it stays the value of one parameter.
    static std::string GetAppStoreUriWithoutReferral(std::string_view appId);
    /// The same, telling the store that this app has sent the visitor, and from where.
    std::string GetAppStoreUri(std::string_view appId, ZomaAppReferalsSource referralsSource) const {
        return GetAppStoreUriWithoutReferral(appId) + GetCampaignLinkSuffix(referralsSource);
    }
    std::string GetCampaignLinkSuffix(ZomaAppReferalsSource referralsSource) const;
    /// What SystemUtilitiesProxy starts an installed app by.
    static std::string GetAppLocalUri(std::string appId) { return appId; }

    /// Does nothing for an empty link.
    static void OpenUri(const std::string& uri);
    /// Counts it in the preference `key` first, whether it can be opened or not.
    static void OpenUriWithAudit(std::string_view key, const std::string& uri);
    /// Counts it for the sender's class. A sender that is absent or destroyed opens nothing.
    static void OpenUriWithAudit(Corvane::Ref<const Corvane::Object> sender, const std::string& uri);

    // The key of a class's counter.
    static std::string GetObjectTypeForPreferences(const Corvane::Object& object);
    template<class T> static std::string GetTypeForPreferences() {
        return AppCommonConfig::ToolKitPreferencesPrefix + std::string(Corvane::NameOf<T>());
    }

private:
    Corvane::Ref<IAppSettings> settings;
};

} // namespace Orvel::ToolKit::App
