#pragma once
#include "corvane/core/Fields.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::AdvertisementService {

/// A place at a network where ads of one format are asked for.
struct AdUnitId {
    FIELDS(AdUnitId, Id, Rating, ChildDirected)
    std::string Id;
    int Rating = 0;              // the lowest is asked first
    std::string ChildDirected{}; // only carried along
};

/// All units of one network; each network has a record of its own that derives from this.
struct AdIds {
    FIELDS(AdIds, App, Interstitial, Banner, Reward, RewardedInterstitial)
    std::string App;
    std::vector<AdUnitId> Interstitial, Banner, Reward, RewardedInterstitial;
};

/// The units of one network as they are now. Copy what you keep: the server may change them.
class IAdUnitConfiguration {
public:
    virtual ~IAdUnitConfiguration() = default;
    virtual const std::vector<AdUnitId>& InterstitialIds() = 0;
    virtual const std::vector<AdUnitId>& BannerIds() = 0;
    virtual const std::vector<AdUnitId>& RewardIds() = 0;
    virtual const std::vector<AdUnitId>& RewardedInterstitialIds() = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
