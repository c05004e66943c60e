#pragma once
#include "ads/artboard/AdvertisementService.h"
#include "ads/events/IAdvertisementEventsService.h"
#include "corvane/core/Container.h"

namespace Orvel::Yumbalo {

/// The game's one door to ads. Nothing here waits for an ad, and one that isn't ready is not shown.
class AdvertisementProvider final : public Corvane::IInitializable {
public:
    AdvertisementProvider(Template::Vizu::AdvertisementService& adService, Ads::IAdService& toolkitAdService,
                          Ads::IAdvertisementEventsService& advertisementEventsService);
    /// From now on each banner that loads is measured, and takes the place of one that shows.
    void Initialize() override;

    Corvane::Event<> BannerShow; // only when one has appeared
    Corvane::Event<> BannerHide; // also when there was none

    bool HasBannerAd() { return toolkitAdService.IsReadyAd(Ads::AdType::Banner); }
    bool BannerAdShowing() const { return bannerAdShowing; }
    void ShowBanner();
    void HideBanner();
    float MeasureBanner() { return adService.MeasureBanner(); }

    void ShowInterstitial() { adService.ShowInterstitial(); }
    // The reward comes as an event of IAdvertisementEventsService.
    void ShowReward() { toolkitAdService.ShowAd(Ads::AdType::Rewarded); }
    bool ShowRewardInterstitial() { return toolkitAdService.ShowAd(Ads::AdType::RewardedInterstitial); }

private:
    void TryShowBannerAfterReload(Ads::IAd*, const Ads::AdLoadingEventArgs&);
    void SetBannerSize(Ads::IAd*, const Ads::AdLoadingEventArgs&);

    Template::Vizu::AdvertisementService& adService;
    Ads::IAdService& toolkitAdService;
    Ads::IAdvertisementEventsService& advertisementEventsService;
    bool bannerAdShowing = false;
};

} // namespace Orvel::Yumbalo
