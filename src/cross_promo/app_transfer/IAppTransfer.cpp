/*
 * Decides whether a banner is due between games, picks the app whose turn it is, loads its bundle
 * and shows it. A request goes from the due check through the choice of a tag to the loader, whose
 * answer is fitted with components and an event handler before any callback gets it. What is due
 * follows from the remote settings and from the counts in AppTransferTracker, whose static
 * functions serve all instances alike. Games must be tracked before the question is asked, since
 * the number of started ones makes a banner due.
 */
#include "cross_promo/app_transfer/IAppTransfer.h"

#include "corvane/graphics/Enclosure.h"
#include "cross_promo/app_transfer/BannerEventHandler.h"
#include "cross_promo/views/CrossUtils.h"
#include "cross_promo/views/ReApplyShadersBehaviour.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<AppTransferImpl>(); }

AppTransferImpl::AppTransferImpl(App::ILanguageState& languageState, CrossPromoConfigProvider& configProvider,
                                 Ref<BundleLoader> bundleLoader, CPRemoteSettings& remoteSettings,
                                 Analytics::ZtkSomeAnalytics& ztkSomeAnalytics,
                                 Analytics::IAnalyticsService& analyticsService,
                                 AppsIdentifiersController& appsIdentifiers,
                                 StandardMenus::IParentalGateMenu& parentalGateMenu, App::UriUtilities& uriUtilities)
    : languageState(languageState),
      configProvider(configProvider),
      bundleLoader(bundleLoader),
      remoteSettings(remoteSettings),
      ztkSomeAnalytics(ztkSomeAnalytics),
      analyticsService(analyticsService),
      appsIdentifiers(appsIdentifiers),
      parentalGateMenu(parentalGateMenu),
      uriUtilities(uriUtilities) {
    // The tracker is static, so creating a second instance begins a new session for the first one
    // too.
    AppTransferTracker::PrepareForNewSession();
}

// Zero in SessionCount or First switches the feature off. With a SessionCount of 3, no game is
// counted and no banner is due while GameLaunchCount is 1 or 2.
bool AppTransferImpl::IsFeatureEnabled() const {
    const Periodicity rules = AppTransferSettings().Periodicity;
    return rules.SessionCount > 0 && rules.First > 0 && ztkSomeAnalytics.GameLaunchCount() >= rules.SessionCount;
}

void AppTransferImpl::TrackGameStarted() {
    if (IsFeatureEnabled()) AppTransferTracker::StartGame();
}

void AppTransferImpl::TrackGameFinished() {
    if (IsFeatureEnabled()) AppTransferTracker::FinishGame();
}

// Compares the banners shown with those due by now instead of waiting for an exact game, so a
// missed one stays due. With First = 2 and Minigames = 3, the first is due from game 2; once it is
// shown, (5 - 2) / 3 = 1 makes the second due from game 5, if the maximum counts allow it.
bool AppTransferImpl::IsBannerTriggered() const {
    const Periodicity rules = AppTransferSettings().Periodicity;
    if (!IsFeatureEnabled() || StartedGames() < rules.First) return false;
    if (ShownBanners() >= rules.MaxCount || ShownBannersOverSession() >= rules.MaxCountOverSession) return false;
    // StartedGames() is at least First here, so the difference can't be negative. Without a
    // positive Minigames there is no division, and only the first banner can be due.
    const int dueAfterFirst = rules.Minigames > 0 ? (StartedGames() - rules.First) / rules.Minigames : 0;
    return ShownBanners() <= dueAfterFirst;
}

// Not const, because asking may change the tracking: when all tags have had their turn, the record
// is reset for a new round. With tags a, b, c and only a tracked, the answer is b.
std::string AppTransferImpl::GetTriggeredBannerTag() {
    if (!IsBannerTriggered()) return {};
    const std::vector<std::string> tags = GetTagsForCurrentLanguage();
    if (AppTransferTracker::IsAllTracked(tags)) AppTransferTracker::ResetBannersTracking();
    for (const std::string& tag : tags)
        if (!AppTransferTracker::IsAllTracked({tag})) return tag;
    return {};
}

bool AppTransferImpl::CanShowBanner() {
    if (!IsBannerTriggered()) return false;
    if (!GetTriggeredBannerTag().empty()) return true;
    Logger().Warning("AppTransfer banner is triggered but there is no banner to show");
    return false;
}

bool AppTransferImpl::TryShowTriggeredBanner(ClosedCallback onBannerClosed, ShownCallback onBannerShown,
                                             const BannerShowingConfig& showConfig) {
    if (!CanShowBanner()) return false;
    // The callbacks are captured by copy, as the loader may answer after this method has returned.
    LoadTriggeredBanner([=, this](const std::optional<BannerInfo>& loaded) {
        // An unknown app arrives as nullopt and a failed load as an info without a banner. Both
        // become one case, which still calls onBannerClosed so that the caller can go on.
        const BannerInfo info = loaded.value_or(BannerInfo());
        if (!info.Banner) {
            if (onBannerClosed) onBannerClosed(info, CloseReason::FailedToDownloadBundle);
            return;
        }
        // Both subscriptions come before Show, so that no event raised while showing is missed.
        if (onBannerClosed) info.Banner->BannerClosed.Add(this, std::bind_front(onBannerClosed, info));
        if (onBannerShown) info.Banner->BannerShown.Add(this, std::bind_front(onBannerShown, info));
        info.Banner->Show(showConfig);
    });
    // True doesn't promise a visible banner: a failed load is told through onBannerClosed alone.
    return true;
}

void AppTransferImpl::LoadTriggeredBanner(const LoadedCallback& loadedCallback) {
    if (const std::string tag = GetTriggeredBannerTag(); !tag.empty()) return GetBannerBy(tag, loadedCallback);
    if (loadedCallback) loadedCallback(std::nullopt);
}

void AppTransferImpl::GetBannerBy(const std::string& tag, const LoadedCallback& loadedCallback) {
    const std::vector<BundleInfo> banners = GetAppTransferBanners(languageState.CurrentLanguage());
    const auto bundle = std::ranges::find(banners, tag, &BundleInfo::appTag);
    if (bundle == banners.end()) {
        if (loadedCallback) loadedCallback(std::nullopt);
        return;
    }
    const auto onLoaded = [this, loadedCallback](const BundleLoadResponse& response) { // the loader ends with this
        // Sets the banner up completely, so its handler has subscribed before the caller can add
        // callbacks or show it.
        const BannerInfo info = OnBannerLoaded(response);
        if (loadedCallback) loadedCallback(info);
    };
    bundleLoader->Load(*bundle, languageState.CurrentLanguage(), onLoaded);
}

BannerInfo AppTransferImpl::OnBannerLoaded(const BundleLoadResponse& response) {
    const BundleLoadRequest& request = response.Request;
    // Filled in before the result is checked, so that a failed load still tells which app, bundle
    // and language it was for.
    BannerInfo info{.AppTag = request.Bundle.appTag,
                    .BundleName = BundleLoader::BundleName(request),
                    .BundleCode = request.Bundle.BannerBundleCode(),
                    .Language = request.Language};
    if (!response.Result) {
        Logger().Error("Banner {0} failed to be loaded", info.BundleName);
        return info;
    }
    SceneObject& root = *response.Result;
    root.SetActive(true); // the banner has to wake: only then it has its buttons, and tells of its end
    info.Banner = &root.Add<AppTransferBanner>();
    CrossUtils::SafeAddComponent<ReApplyShadersBehaviour>(&root);
    root.Add<Enclosure>();
    root.SetActive(false);

    BannerEventHandler& handler = root.Add<BannerEventHandler>();
    // Construct precedes Subscribe, so the handler has its services before an event of the banner
    // can reach it.
    handler.Construct(*this, appsIdentifiers, parentalGateMenu, uriUtilities);
    handler.Subscribe(info);
    return info;
}

// The tags are those of the given language, the bundles those of the interface language. The
// bundles set the order: tags a, b and bundles b, c, a give b, a.
std::vector<BundleInfo> AppTransferImpl::GetAppTransferBanners(ZomaAppUILang language) const {
    const std::vector<std::string> tags = configProvider.AppTransferConfig().GetTagsForLanguage(language);
    auto bundles = configProvider.AppTransferBundlesConfig().GetBundlesForLanguage(languageState.CurrentLanguage());
    std::erase_if(bundles, [&](const BundleInfo& bundle) { return std::ranges::count(tags, bundle.appTag) == 0; });
    return bundles;
}

std::vector<std::string> AppTransferImpl::GetTagsFor(ZomaAppUILang language) const {
    std::vector<std::string> tags;
    for (const BundleInfo& bundle : GetAppTransferBanners(language)) tags.push_back(bundle.appTag);
    return tags;
}

ZomaAppUILang AppTransferImpl::CurrentLanguage() const {
    return configProvider.AppTransferConfig().DetectAvailableLanguage(languageState.CurrentLanguage());
}

std::vector<ZomaAppUILang> AppTransferImpl::SupportedLanguages() const {
    std::vector<ZomaAppUILang> languages;
    for (const LanguageInfo& list : configProvider.AppTransferConfig().CurrentUserInfo().languages)
        languages.push_back(list.language);
    return languages;
}

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
