#pragma once
#include "cross_promo/app_transfer/AppTransferAnalyticsEvent.h"
#include "cross_promo/app_transfer/AppTransferTracker.h"
#include "cross_promo/app_transfer/BundleLoader.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/analytics/usage/ZtkSomeAnalytics.h"
#include "services/app_config/UriUtilities.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

/// A banner between two games, which invites to another of the maker's apps as often as remote configuration says.
/// Main thread only; any callback may be empty.
///
///     transfer.TrackGameStarted();
///     ...
///     transfer.TrackGameFinished();
///     if (!transfer.TryShowTriggeredBanner([&](auto&, auto) { NextGame(); })) NextGame();
class AppTransferImpl {
public:
    using ClosedCallback = std::function<void(const BannerInfo&, CloseReason)>;
    using ShownCallback = std::function<void(const BannerInfo&)>;
    using LoadedCallback = std::function<void(const std::optional<BannerInfo>&)>;

    /// Begins a session.
    AppTransferImpl(App::ILanguageState& languageState, CrossPromoConfigProvider& configProvider,
                    Corvane::Ref<BundleLoader> bundleLoader, CPRemoteSettings& remoteSettings,
                    Analytics::ZtkSomeAnalytics& ztkSomeAnalytics, Analytics::IAnalyticsService& analyticsService,
                    AppsIdentifiersController& appsIdentifiers, StandardMenus::IParentalGateMenu& parentalGateMenu,
                    App::UriUtilities& uriUtilities);

    InterConfigSettings AppTransferSettings() const { return remoteSettings.GetInterConfigSettings(); }

    int FinishedGames() const { return AppTransferTracker::FinishedGameCount(); }
    int StartedGames() const { return AppTransferTracker::StartedGameCount(); }
    int ShownBanners() const { return AppTransferTracker::ShownBannerCount(); }
    int ShownBannersOverSession() const { return AppTransferTracker::ShownBannerCountOverSession(); }

    /// Whether enough games were started for another banner. One that is due stays so until it has been shown.
    bool IsBannerTriggered() const;
    /// Whether one is due and there is an app for it; a warning if there is none.
    bool CanShowBanner();
    /// The app whose turn it is: each comes once before any comes again. Empty when no banner is due or there is none.
    std::string GetTriggeredBannerTag();

    /// False when no banner can be shown, and nobody is called then. Else `onBannerClosed` comes once: when the banner
    /// has gone, or couldn't be loaded.
    bool TryShowTriggeredBanner(ClosedCallback onBannerClosed, ShownCallback onBannerShown = {},
                                const BannerShowingConfig& showConfig = {});
    // These give a banner that is switched off, for the caller to show or close; nothing when there is no such app.
    void LoadTriggeredBanner(const LoadedCallback& loadedCallback);
    void GetBannerBy(const std::string& tag, const LoadedCallback& loadedCallback);

    /// The apps that are listed for a language and have a banner in that of the interface, in the order of the banners.
    std::vector<std::string> GetTagsFor(ZomaAppUILang language) const;
    std::vector<std::string> GetTagsForCurrentLanguage() const { return GetTagsFor(languageState.CurrentLanguage()); }
    /// The language whose list serves that of the interface.
    ZomaAppUILang CurrentLanguage() const;
    std::vector<ZomaAppUILang> SupportedLanguages() const;

    // Games count only in launches in which there may be banners.
    void TrackGameStarted();
    void TrackGameFinished();
    void TrackBannerShown(const BannerInfo& banner) { AppTransferTracker::ShowBanner(banner.AppTag); }
    void ClearTracking() { AppTransferTracker::ClearAll(); }
    void TrackAnalytics(const AppTransferAnalyticsEvent& event) { analyticsService.TrackEvent(event); }

private:
    bool IsFeatureEnabled() const;
    std::vector<BundleInfo> GetAppTransferBanners(ZomaAppUILang language) const;
    BannerInfo OnBannerLoaded(const BundleLoadResponse& response);

    App::ILanguageState& languageState;
    CrossPromoConfigProvider& configProvider;
    Corvane::Ref<BundleLoader> bundleLoader;
    CPRemoteSettings& remoteSettings;
    Analytics::ZtkSomeAnalytics& ztkSomeAnalytics;
    Analytics::IAnalyticsService& analyticsService;
    AppsIdentifiersController& appsIdentifiers;
    StandardMenus::IParentalGateMenu& parentalGateMenu;
    App::UriUtilities& uriUtilities;
};
using IAppTransfer = AppTransferImpl;

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
