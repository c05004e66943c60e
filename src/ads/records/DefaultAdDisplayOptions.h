#pragma once
#include "ads/records/IAdDisplayOptions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

/// For an application that says nothing: the full width at the lower edge, and a warning.
class DefaultAdDisplayOptions final : public IAdDisplayOptions {
public:
    static constexpr Corvane::Color DefaultColor{0, 0, 0, 0};

    DefaultAdDisplayOptions() {
        LogFactory::CreateFor<DefaultAdDisplayOptions>(LogTag).Warning(
            "Remember that you are using default implementation of IAdNetworkSettings");
    }

    BannerSize BannerAdSize() const override { return AdaptiveBannerSize(); }
    Ads::BannerPosition BannerPosition() const override { return BannerPosition::Bottom; }
    Corvane::Color BannerBackgroundColor() const override { return DefaultColor; }
};

} // namespace Orvel::ToolKit::AdvertisementService
