/*
 * Builds store links with a referral suffix and opens links, some of them counted in the
 * preferences. The counting overload for a sender derives the key from its class and passes it to
 * the overload that takes a key.
 */
#include "services/app_config/UriUtilities.h"

#include "corvane/app/OtherApps.h"
#include "corvane/core/Guarded.h"
#include "corvane/platform/Opener.h"
#include "corvane/system/Preferences.h"

namespace Orvel::ToolKit::App {

using namespace Corvane;

std::string UriUtilities::GetAppStoreUriWithoutReferral(std::string_view appId) {
    return "market://details?id=" + EscapeForAddress(appId);
}

// The second part passes through the escaping again, so its "%26" becomes "%2526" and one decoding
// gives "%26" back. The "%3D" after utm_source stands outside that call and is escaped once.
std::string UriUtilities::GetCampaignLinkSuffix(ZomaAppReferalsSource referralsSource) const {
    // The separators are escaped twice on purpose.
    return "&referrer=utm_source%3D" +
           EscapeForAddress(EnumText(referralsSource) + "%26utm_medium%3DAPP%26utm_campaign%3D" +
                            settings->appInfo.appTag);
}

void UriUtilities::OpenUri(const std::string& uri) {
    if (!uri.empty()) OpenUrl(uri);
}

void UriUtilities::OpenUriWithAudit(std::string_view key, const std::string& uri) {
    // The count is written and flushed before the link opens, so it is already stored when another
    // app takes over.
    Preferences::Set(key, Preferences::GetCount(key) + 1);
    Preferences::Flush();
    OpenUrl(uri);
}

void UriUtilities::OpenUriWithAudit(Ref<const Object> sender, const std::string& uri) {
    if (sender) OpenUriWithAudit(GetObjectTypeForPreferences(*sender), uri);
}

std::string UriUtilities::GetObjectTypeForPreferences(const Object& object) {
    return AppCommonConfig::ToolKitPreferencesPrefix + WhoIs(nullptr, &typeid(object));
}

} // namespace Orvel::ToolKit::App
