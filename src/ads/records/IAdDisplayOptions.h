#pragma once
#include "ads/records/BannerSize.h"
#include "corvane/math/Color.h"

namespace Orvel::ToolKit::AdvertisementService {

/// What the application says about its banner.
class IAdDisplayOptions {
public:
    virtual ~IAdDisplayOptions() = default;
    virtual BannerSize BannerAdSize() const = 0;
    virtual Ads::BannerPosition BannerPosition() const = 0;
    virtual Corvane::Color BannerBackgroundColor() const = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
