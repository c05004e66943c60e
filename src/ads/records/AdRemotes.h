#pragma once
#include "ads/records/AdEnums.h"
#include "corvane/core/Fields.h"
#include "corvane/system/Device.h"

#include <optional>
#include <string>
#include <vector>

// What the maker's server may say about ads (AdKeys.h has the keys). What it leaves out, or gives as null, is as here.

namespace Orvel::ToolKit::AdvertisementService {

/// Which formats may load.
struct MainSettings {
    FIELDS(MainSettings, Interstitial, Reward, Banner, RewardedInterstitial)
    bool Interstitial = false, Reward = false, Banner = false, RewardedInterstitial = false;
};

/// What the network is told about the audience.
struct AdRestrictions {
    FIELDS(AdRestrictions, ForChild, ContentRating, ForUnderAge)
    bool ForChild = true;
    std::string ContentRating = "G"; // while the user's age isn't known
    bool ForUnderAge = true;
};

/// How one format is loaded. Times are seconds.
struct LoadConfig {
    FIELDS(LoadConfig, CountStart, AdLoadTimeout, DelayForRepeatLoad)
    int CountStart = 0;          // the launch from which on it loads
    int AdLoadTimeout = 15;      // of one request; 0 is none
    int DelayForRepeatLoad = 30; // after all units were asked in vain
};

struct AdOptionalSettings {
    FIELDS(AdOptionalSettings, DelayAfterSuccessfulLoad, TestIds, Banner, Interstitial, Reward, RewardedInterstitial,
           BannerLoaderMode)
    int DelayAfterSuccessfulLoad = 10; // seconds between two looks at an ad that is held
    std::vector<std::string> TestIds;
    std::optional<LoadConfig> Banner = LoadConfig();
    LoadConfig Interstitial, Reward, RewardedInterstitial;
    Ads::BannerLoaderMode BannerLoaderMode = BannerLoaderMode::automatic;

    /// Whether a developer is still writing these settings: the banner is null in them. Until that is mended, a
    /// development build complains and loads each format as if the server had said nothing of it.
    bool IsUnfinished() const { return !Banner && Corvane::ThisDevice().isDevelopmentBuild; }
};

/// For which RequestAction the speed of the connection is reported.
struct InternetConnectionEventConfig {
    FIELDS(InternetConnectionEventConfig, Start, BannerScreen, BannerRequest, InterstitialRequest, RewardRequest, Timer)
    bool Start = true, BannerScreen = true, BannerRequest = true, InterstitialRequest = true, RewardRequest = true,
         Timer = true;
};

} // namespace Orvel::ToolKit::AdvertisementService
