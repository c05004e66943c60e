#pragma once
#include "ads/artboard/BannerArtboardService.h"
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/records/AdKeys.h"
#include "ads/records/AdRemotes.h"
#include "ads/service/FakeAdService.h"
#include "corvane/assets/Assets.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"
#include "services/options/Configure.h"

#include <set>

namespace Orvel::Yumbalo {

/// An ad service whose ads are ready, and whose rewards the test gives.
class ReadyAds final : public Ads::FakeAdService {
public:
    ReadyAds(Ads::IAdService& /*replaced*/, Ads::IAdvertisementEventsService& events) : events(events) {}

    /// It takes the place of the ad service that the installers bind, before or after this call.
    static void Replace(Corvane::Container& services) { services.Wrap<Ads::IAdService, ReadyAds>(); }
    static ReadyAds& Of(Corvane::Container& services) {
        return dynamic_cast<ReadyAds&>(services.Resolve<Ads::IAdService>());
    }

    using enum Ads::AdType;
    std::set<Ads::AdType> ready{Banner, Interstitial, Rewarded, RewardedInterstitial};
    float bannerHeight = 72;

    /// Since the last call: the formats that were shown, and "no banner" for each hiding.
    std::vector<std::string> Take() { return std::exchange(calls, {}); }
    void GiveReward(Ads::AdType format = RewardedInterstitial) {
        if (format == Rewarded)
            events.RewardAdUserEarnedReward.RaiseUnguarded(nullptr, Ads::RewardedEventArgs());
        else
            events.RewardedInterstitialAdUserEarnedReward.RaiseUnguarded(nullptr, Ads::RewardedEventArgs());
    }
    void LoadBanner() { events.BannerAdLoaded.RaiseUnguarded(nullptr, Ads::AdLoadingEventArgs()); }

    bool IsReadyAd(Ads::AdType format) override { return ready.contains(format); }
    bool ShowAd(Ads::AdType format) override {
        if (IsReadyAd(format)) calls.push_back(Corvane::EnumText(format));
        return IsReadyAd(format);
    }
    void HideBanner() override { calls.push_back("no banner"); }
    float GetBannerHeightInPixels() override { return bannerHeight; }

private:
    Ads::IAdvertisementEventsService& events;
    std::vector<std::string> calls;
};

/// For tests that don't start the game: its services, of which none runs yet, with ready ads.
inline ReadyAds& InstallServicesWithReadyAds(Corvane::Container& services) {
    Corvane::Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Corvane::Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    ToolKit::Configuration::Configure(services, Ads::AdKeys::RemoteAdMainSettings, Ads::MainSettings{.Banner = true});
    ReadyAds::Replace(services);
    return ReadyAds::Of(services);
}

/// After that, and two frames, a banner can be shown.
inline void LoadBannerArtboard(Corvane::Container& services) {
    services.Resolve<Template::Vizu::BannerArtboardService>().Initialize();
}

} // namespace Orvel::Yumbalo
