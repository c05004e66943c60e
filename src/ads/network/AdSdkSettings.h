#pragma once
#include "ads/network/AdSdkAdIds.h"
#include "ads/records/AdEnums.h"
#include "ads/records/AdKeys.h"
#include "services/logging/LogFactory.h"
#include "services/options/IOptions.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The units that the server names, or else those that are built in.
class AdSdkSettings final : public IAdUnitConfiguration {
public:
    static inline const AdvertisementAnalyticsKey RemoteAdIds{"adSdkIds"};

    explicit AdSdkSettings(Configuration::IOptions<AdSdkAdIds>& ids) : ids(ids) {}

    const std::vector<AdUnitId>& InterstitialIds() override { return ids.Value().Interstitial; }
    const std::vector<AdUnitId>& BannerIds() override { return ids.Value().Banner; }
    const std::vector<AdUnitId>& RewardIds() override { return ids.Value().Reward; }
    const std::vector<AdUnitId>& RewardedInterstitialIds() override { return ids.Value().RewardedInterstitial; }

    /// Warns when the server has named none.
    void Build() {
        ids.Value(); // only this looks for the server's
        if (ids.IsDefaultValue())
            LogFactory::CreateFor<AdSdkSettings>(LogTag).Warning("Remote configs 'AdSdkAdIds' not received");
    }

private:
    Configuration::IOptions<AdSdkAdIds>& ids;
};

} // namespace Orvel::ToolKit::AdvertisementService
