#pragma once
#include "ads/network/IAd.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Each call makes a new ad, which hasn't begun to load.
class IAdvertisementFactory {
public:
    virtual ~IAdvertisementFactory() = default;
    virtual std::shared_ptr<IInterstitialAd> CreateInterstitial(const AdUnitId& id) = 0;
    /// Throws OutOfRange for a size or position that the network doesn't have.
    virtual std::shared_ptr<IBannerAd> CreateBanner(const AdUnitId& id) = 0;
    virtual std::shared_ptr<IRewardAd> CreateReward(const AdUnitId& id) = 0;
    virtual std::shared_ptr<IRewardedInterstitialAd> CreateRewardedInterstitial(const AdUnitId& id) = 0;
};

/// Where ads come from, as the loaders see it. Main thread only.
class IAdNetwork {
public:
    virtual ~IAdNetwork() = default;

    /// Its short name, which every event of its ads carries.
    virtual std::string Alias() const = 0;
    virtual NetworkStatus Status() const = 0;
    /// The task ends as Completed or Faulted. After a failure it may be called again.
    virtual std::shared_ptr<LoadingTask> Initialize(const ICommonAdSettings& adSettings) = 0;
    virtual IAdvertisementFactory& AdvertisementFactory() = 0;
    virtual IAdUnitConfiguration& AdUnitConfiguration() = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
