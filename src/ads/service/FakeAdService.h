/*
 * Answers the whole ad interface without networks or loaders, so code that asks for ads runs
 * unchanged.
 */
#pragma once
#include "ads/service/IAdService.h"

namespace Orvel::ToolKit::AdvertisementService {

/// For an application without ads: there never is one.
class FakeAdService : public IAdService {
public:
    // These three are public so that an owner can choose what the getters report; setting them
    // displays nothing.
    AdSizeType bannerSize = AdSizeType::Standard;
    Ads::BannerPosition bannerPosition = Ads::BannerPosition::Top;
    bool isBannerAdShowing = false;

    AdSizeType BannerSize() const override { return bannerSize; }
    Ads::BannerPosition BannerPosition() const override { return bannerPosition; }
    bool IsBannerAdShowing() const override { return isBannerAdShowing; }

    bool IsReadyAd(AdType) override { return false; }
    // Accepts None too, where an open AdService throws.
    bool ShowAd(AdType) override { return false; }
    void HideBanner() override {}
    // The same value that AdService gives when no measurement is stored.
    float GetBannerHeightInPixels() override { return -1; }
    float GetBannerWidthInPixels() override { return -1; }
    void StartBannerPreloading() override {}
};

} // namespace Orvel::ToolKit::AdvertisementService
