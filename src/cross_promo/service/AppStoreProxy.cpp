/*
 * Opens another app or its store page and reports each step to analytics. OpenApp looks the tag up
 * in the registry, tries the installed editions and falls back to OpenStore. SendAnalytics also
 * writes a record of each opening to the local prefs, so the report of the return survives the end
 * of this app. SendComeBackAnalytics reads that record, either when the app resumes after opening
 * an installed one or at Start, and then deletes it. There is one record, so a later opening
 * overwrites an earlier one.
 */
#include "cross_promo/service/AppStoreProxy.h"

#include "corvane/assets/Content.h"
#include "corvane/core/Trim.h"
#include "corvane/platform/Files.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/service/CPEvents.h"
#include "cross_promo/service/CPLocalPrefs.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/CrossPromoTrafficProvider.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/app_config/UriUtilities.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using App::UriUtilities;

// The record of the last opening, until the player's return has been reported.
static const std::string EventKey = CPLocalPrefs::CreateKey("openLinkEvent");
// Holds the action to report on return, already as text, and not the enum's number.
static const std::string SourceKey = CPLocalPrefs::CreateKey("openLinkSource");
static const std::string AppKey = CPLocalPrefs::CreateKey("openLinkApp");
static const std::string TagKey = CPLocalPrefs::CreateKey("openLinkTag");
static const std::string TimeKey = CPLocalPrefs::CreateKey("openLinkTime");

void AppStoreProxy::Construct(Ref<PromoSettings> settings, CrossPromoState& state, CrossPromoConfigProvider& configs,
                              UriUtilities& uris, AppsIdentifiersController& apps, CrossPromoTrafficProvider& traffic,
                              Analytics::IAnalyticsService& analytics) {
    promoSettings = settings;
    promoState = &state;
    configProvider = &configs;
    uriUtilities = &uris;
    registry = &apps;
    trafficProvider = &traffic;
    analyticsService = &analytics;
    // The config provider hears of each store opening through the same event as outside listeners.
    StoreOpened.Add(&configs, &CrossPromoConfigProvider::OnStoreOpened);
}

void AppStoreProxy::Wake() { GetTransform().SetPosition(CrossConstants::OutOfView); }

bool AppStoreProxy::OpenApp(const std::string& appTag, const std::string& analyticsEventName,
                            ZomaAppReferalsSource referralSource, const std::string& iconTag) {
    // An empty tag is turned away without a report, whereas an unknown one is reported as
    // requestFailed.
    if (appTag.empty()) return false;
    SendAnalytics(analyticsEventName, "request", appTag, {}, iconTag);

    const auto app = registry->TryGetAppInfoByTag(appTag);
    if (!app) {
        SendAnalytics(analyticsEventName, "requestFailed", appTag);
        return false;
    }
    // Items of other types are never looked for on the device and go straight to the store.
    if (app->ItemType() == StoreItemType::App) {
        const auto paid = registry->TryGetAppInfoByTag(registry->GetTagOfPaidVersionOfTheApp(appTag));
        // The paid edition is tried first, but the tag that was asked for is still the one
        // reported; the edition that opens goes along as the alias.
        if (paid && TryOpenInstalledApp(*paid, appTag, analyticsEventName, iconTag)) return true;
        if (TryOpenInstalledApp(*app, appTag, analyticsEventName, iconTag)) return true;
    }
    OpenStore(*app, analyticsEventName, referralSource, iconTag);
    return true;
}

bool AppStoreProxy::TryOpenInstalledApp(const AppIdentifierInfo& app, const std::string& appTag,
                                        const std::string& analyticsEventName, const std::string& iconTag) {
    if (!app.IsInstalled()) return false;
    waitForComeBack = true;
    // Must be set before SendAnalytics, because the action openApp makes it store the text for
    // this source.
    comeBackSource = ComeBackSource::InstalledApp;
    SendAnalytics(analyticsEventName, "openApp", appTag, app.AnalyticsTag(), iconTag);
    SystemUtilitiesProxy::OpenApp(UriUtilities::GetAppLocalUri(app.AppId()), false);
    return true;
}

void AppStoreProxy::OpenStore(const AppIdentifierInfo& app, const std::string& analyticsEventName,
                              ZomaAppReferalsSource referralSource, const std::string& iconTag) {
    // The waiting flag isn't set here, so resuming after a store visit doesn't by itself send the
    // report; the record waits for Start.
    comeBackSource = ComeBackSource::StoreApp;
    SendAnalytics(analyticsEventName, "openStore", app.AnalyticsTag(), {}, iconTag);
    UriUtilities::OpenUri(uriUtilities->GetAppStoreUri(app.AppId(), referralSource));
    if (analyticsEventName != CPAnalytics::BannerInappEvent) StoreOpened(app, promoState->CurrentLanguage());
}

void AppStoreProxy::SendAnalytics(const std::string& eventName, const std::string& action, const std::string& appTag,
                                  const std::string& appAlias, const std::string& iconTag) {
    Analytics::Parameters parameters{{"action", action}, {"tag", appTag}};
    // The alias is left out when it would merely repeat the tag.
    if (!appAlias.empty() && appAlias != appTag) parameters.Add("app", appAlias);
    if (!iconTag.empty()) parameters.Add("appIcon", iconTag);
    if (eventName == CPAnalytics::BannerCustomEvent) {
        // Bundle and language are looked up at the time of sending, so a report of the return
        // carries the values of that moment, not those of the opening.
        if (const AppBundleInfo* bundle = configProvider->BundlesConfig().GetBundleWithTag(appTag))
            parameters.Add("bundle", bundle->BannerBundleCode());
        parameters.Add("lang", promoState->CurrentLanguage());
    }
    CPAnalytics::SendEvent(eventName, parameters);
    // Matches openApp and openStore, but neither request nor the comeBack actions, so reporting a
    // return doesn't record a new opening.
    if (action.find("open") != action.npos) RememberOpening(eventName, appTag, appAlias);
}

const char* AppStoreProxy::ActionOf(ComeBackSource source) {
    switch (source) {
    // The start value of the source, and so what is stored when an outside caller sends an "open"
    // action before this object has opened anything.
    case ComeBackSource::StorePage: return "comeBackStorePage";
    case ComeBackSource::StoreApp: return "comeBackStore";
    case ComeBackSource::InstalledApp: return "comeBackApp";
    }
    return "";
}

void AppStoreProxy::RememberOpening(const std::string& eventName, const std::string& appTag,
                                    const std::string& appAlias) const {
    // Relies on the caller having set the source before it sent the event. The icon tag isn't
    // kept, so the report of the return has none.
    CPLocalPrefs::SetString(SourceKey, ActionOf(comeBackSource));
    CPLocalPrefs::SetString(EventKey, eventName);
    CPLocalPrefs::SetString(AppKey, appAlias);
    CPLocalPrefs::SetString(TagKey, appTag);
    CPLocalPrefs::SetCurrentTimeOffset(TimeKey);
    CPLocalPrefs::TriggerSaveToFile(); // the phone may end this app while the other one runs
}

void AppStoreProxy::OnPause(bool paused) {
    // The flag is set just for installed apps, so other resumes end here.
    if (paused || !waitForComeBack) return;
    // Comes before the event because it clears the flag and the record. A listener that opens
    // another app at once sets both anew, and they must not be wiped.
    SendComeBackAnalytics();
    ReturnFromStore();
}

void AppStoreProxy::SendComeBackAnalytics() {
    // Sent on each call when the traffic provider names a sender, whether or not an opening was
    // recorded.
    if (const auto sender = trafficProvider->GetTrafficInfo())
        analyticsService->TrackEvent(CPPromoTrafficEvent(sender->Tag, "cross", "cross-" + sender->Tag));
    waitForComeBack = false;
    // This key stands for the whole record; without it there is no return to report.
    if (!CPLocalPrefs::HasKey(EventKey)) return;

    const auto stored = [](const std::string& key) { return CPLocalPrefs::GetString(key, ""); };
    SendAnalytics(stored(EventKey), stored(SourceKey), stored(TagKey), stored(AppKey));
    // Deleted so that the next launch doesn't report the same return again.
    for (const std::string& key : {EventKey, SourceKey, AppKey, TagKey, TimeKey}) CPLocalPrefs::DeleteKey(key);
    CPLocalPrefs::TriggerSaveToFile();
}

std::optional<DeeplinkInfo> AppStoreProxy::GetDefaultDeepLink(const AppIdentifierInfo& targetAppInfo) const {
    std::filesystem::path name = PromoSettings::subPath + promoSettings->DeepLinksConfigPath;
    // The configured path may have another extension or none: links becomes links.json.
    name.replace_extension("json");
    const std::string text = Content::Has(name) ? ReadFile(Content::Find(name)) : "";
    // A missing file and a blank one end alike, before the JSON is parsed.
    if (Trim(text).empty()) {
        LogFactory::CreateFor<AppStoreProxy>("CP proxies").Debug("Default deep link settings not found");
        return std::nullopt;
    }
    for (const DeeplinkInfo& link : FromJson<DeepLinkContainer>(text).DeepLinks)
        if (link.Tag == targetAppInfo.CurrentTag()) return link;
    return std::nullopt;
}

} // namespace Orvel::ToolKit::CrossPromotion
