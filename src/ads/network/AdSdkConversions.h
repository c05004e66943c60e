#pragma once
#include "ads/network/IAdSdk.h"
#include "ads/records/BannerSize.h"

namespace Orvel::ToolKit::AdvertisementService {

// Both throw OutOfRange for what the network doesn't have.
Sdk::AdPosition ToAdSdkAdPosition(BannerPosition self);
Sdk::AdSize ToAdSdkAdSize(const BannerSize& self);

/// Its message as one line of at most 100 characters.
std::string ToAnalyticsString(const Sdk::AdError& error);

} // namespace Orvel::ToolKit::AdvertisementService
