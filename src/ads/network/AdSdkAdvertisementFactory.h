#pragma once
#include "ads/network/BannerAd.h"
#include "ads/network/FullScreenAds.h"
#include "ads/network/IAdNetwork.h"

namespace Orvel::ToolKit::AdvertisementService {

class AdSdkAdvertisementFactory final : public IAdvertisementFactory {
public:
    AdSdkAdvertisementFactory(Sdk::IAdSdk& sdk, IAdDisplayOptions& displayOptions, IAdEventsHandler& adEventsHandler,
                              IBannerEventsHandler& bannerEvents, IInterstitialEventsHandler& interstitialEvents,
                              IRewardEventsHandler& rewardEvents,
                              IRewardedInterstitialEventsHandler& rewardedInterstitialEvents,
                              IRequestFactory& requestFactory)
        : services{sdk, adEventsHandler, requestFactory},
          displayOptions(displayOptions),
          bannerEvents(bannerEvents),
          interstitialEvents(interstitialEvents),
          rewardEvents(rewardEvents),
          rewardedInterstitialEvents(rewardedInterstitialEvents) {}

    std::shared_ptr<IInterstitialAd> CreateInterstitial(const AdUnitId& id) override {
        return std::make_shared<InterstitialAd>(id, interstitialEvents, services);
    }
    std::shared_ptr<IBannerAd> CreateBanner(const AdUnitId& id) override {
        return std::make_shared<BannerAd>(id, displayOptions, bannerEvents, services);
    }
    std::shared_ptr<IRewardAd> CreateReward(const AdUnitId& id) override {
        return std::make_shared<RewardAd>(id, rewardEvents, services);
    }
    std::shared_ptr<IRewardedInterstitialAd> CreateRewardedInterstitial(const AdUnitId& id) override {
        return std::make_shared<RewardedInterstitialAd>(id, rewardedInterstitialEvents, services);
    }

private:
    const SdkAd::Services services;
    IAdDisplayOptions& displayOptions;
    IBannerEventsHandler& bannerEvents;
    IInterstitialEventsHandler& interstitialEvents;
    IRewardEventsHandler& rewardEvents;
    IRewardedInterstitialEventsHandler& rewardedInterstitialEvents;
};

} // namespace Orvel::ToolKit::AdvertisementService
