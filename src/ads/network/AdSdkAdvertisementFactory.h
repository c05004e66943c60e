/*
 * Makes the ads of all four formats, giving each the events handler of its own format and the same
 * bundle of network, common events handler and request factory. Full-screen ads are handed out and
 * forgotten. Banners are also noted in a list, because they hold back a payment report that has to
 * be flushed by Dispose. Nothing here starts a load; that is left to whoever asked for the ad.
 */
#pragma once
#include "ads/network/BannerAd.h"
#include "ads/network/FullScreenAds.h"
#include "ads/network/IAdNetwork.h"
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::AdvertisementService {

class AdSdkAdvertisementFactory final : public IAdvertisementFactory, public Corvane::IDisposable {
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
        const auto banner = std::make_shared<BannerAd>(id, displayOptions, bannerEvents, services);
        // Entries of banners that are gone are dropped at each creation, so the list doesn't grow
        // with every banner ever made. With three entries of which two have expired, one stays and
        // the new banner makes it two.
        std::erase_if(banners, [](const auto& each) { return each.expired(); });
        banners.push_back(banner);
        return banner;
    }
    std::shared_ptr<IRewardAd> CreateReward(const AdUnitId& id) override {
        return std::make_shared<RewardAd>(id, rewardEvents, services);
    }
    std::shared_ptr<IRewardedInterstitialAd> CreateRewardedInterstitial(const AdUnitId& id) override {
        return std::make_shared<RewardedInterstitialAd>(id, rewardedInterstitialEvents, services);
    }

    /// Destroys the banners that are left, since only then does each report its last payment.
    void Dispose() override {
        // The list is emptied before the first Destroy, so a second Dispose finds nothing to do,
        // and whatever a report sets off can't change the list being walked.
        for (const auto& each : std::exchange(banners, {}))
            if (const auto banner = each.lock()) banner->Destroy();
    }

private:
    const SdkAd::Services services;
    IAdDisplayOptions& displayOptions;
    IBannerEventsHandler& bannerEvents;
    IInterstitialEventsHandler& interstitialEvents;
    IRewardEventsHandler& rewardEvents;
    IRewardedInterstitialEventsHandler& rewardedInterstitialEvents;
    // Weak, so that this list never keeps a banner and its place at the network alive.
    std::vector<std::weak_ptr<IBannerAd>> banners;
};

} // namespace Orvel::ToolKit::AdvertisementService
