#pragma once
#include "ads/loaders/BannerAdLoaders.h"
#include "ads/loaders/FullScreenAdLoaders.h"
#include "foundation/threading/ICoroutineRunner.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The loaders of all four formats. Main thread only.
class MultiAdUnitLoader {
public:
    MultiAdUnitLoader(Corvane::Ref<ICoroutineRunner> coroutineRunner, NetworkReachabilityService& reachability,
                      ICommonAdSettings& adSettings, Corvane::Every<IAdNetwork> adNetworks,
                      Configuration::IOptions<AdOptionalSettings>& optionalSettings, IAdServiceStatus& adServiceStatus,
                      Corvane::Named<"repeated_requests_config", Configuration::IOptions<bool>> repeatedRequests);

    bool IsBannerLoaderEnable = false; // somebody has an interest in banners; it starts nothing by itself
    bool IsBannerAdShowing = false;    // a banner is wanted, so a new one is shown when it comes

    /// Sets the loaders going for good; that of banners only if there is an interest in them. Call it once.
    void StartAdvertisingLoader();

    bool HasInterstitialAd() const { return interstitialLoader.HasAdvertisement(); }
    bool HasRewardAd() const { return rewardLoader.HasAdvertisement(); }
    bool HasRewardedInterstitialAd() const { return rewardedInterstitialLoader.HasAdvertisement(); }
    /// Also starts the loader of banners, if the others run and the interest has come since.
    bool HasBannerAd();

    // The last of each format, which may be destroyed by now; or null.
    IAd* Interstitial() const { return interstitialLoader.AdvertisementItem(); }
    IAd* RewardAd() const { return rewardLoader.AdvertisementItem(); }
    IAd* RewardedInterstitialAd() const { return rewardedInterstitialLoader.AdvertisementItem(); }
    IBannerAd* Banner() const { return bannerLoader ? bannerLoader->Banner() : nullptr; }

private:
    void StartBannerLoader();
    void NewBannerLoaded();

    Corvane::Ref<ICoroutineRunner> coroutineRunner;
    const LoaderServices services;
    InterstitialAdLoader interstitialLoader{services};
    RewardAdLoader rewardLoader{services};
    RewardedInterstitialAdLoader rewardedInterstitialLoader{services};
    BannerAdUnitAutoLoader2621 backupBannerLoader{services};
    BannerAdUnitAutoLoader2622 automaticBannerLoader{services};
    IBannerAdLoader* bannerLoader = nullptr; // one of the two, from the start on
    bool isBannerLoaderStarted = false;
};
using IMultiAdUnitLoader = MultiAdUnitLoader;

} // namespace Orvel::ToolKit::AdvertisementService
