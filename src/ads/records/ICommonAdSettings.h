#pragma once
#include <string>
#include <vector>

namespace Orvel::ToolKit::AdvertisementService {

/// What holds for all ads just now; a value of the server counts from the next read on. Main thread only.
class ICommonAdSettings {
public:
    virtual ~ICommonAdSettings() = default;

    /// The launches in which the ad service has started, this one included; 0 before that.
    virtual int CountOfStarts() const = 0;
    virtual bool BannerEnable() const = 0;
    virtual bool InterstitialEnable() const = 0;
    virtual bool RewardEnable() const = 0;
    virtual bool RewardedInterstitialEnable() const = 0;
    virtual std::vector<std::string> TestDeviceIds() const = 0;
    virtual bool ForChild() const = 0;
    virtual bool ForUnderAge() const = 0;
    /// By the user's age where that is known, else what the server says.
    virtual std::string ContentRating() const = 0;
    /// Seconds.
    virtual int DelayToCheckInternetConnection() const = 0;
};

class ICommonAdvertisementServiceSettings : public ICommonAdSettings {
public:
    /// Counts a launch.
    virtual void Initialize() = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
