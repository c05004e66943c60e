#pragma once
#include "ads/records/AdEnums.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Where the application asks for ads, which load in the background. What becomes of one that is shown, the events of
/// IAdvertisementEventsService tell. Main thread only.
class IAdService {
public:
    virtual ~IAdService() = default;

    virtual AdSizeType BannerSize() const = 0;
    virtual Ads::BannerPosition BannerPosition() const = 0;
    virtual bool IsBannerAdShowing() const = 0;

    /// Whether one is loaded and may be shown. Cheap enough for every frame.
    virtual bool IsReadyAd(AdType adType) = 0;
    /// Whether one was there to be shown; it doesn't wait for it. A banner that isn't there yet appears when it comes.
    virtual bool ShowAd(AdType adType) = 0;
    /// The banner stays loaded.
    virtual void HideBanner() = 0;

    // Of the present banner, else of the last one that this device has measured, else -1.
    virtual float GetBannerHeightInPixels() = 0;
    virtual float GetBannerWidthInPixels() = 0;

    /// Notes an interest in banners, as each question above does.
    virtual void StartBannerPreloading() = 0;
};

/// The application's switch that allows ads at all.
class IAdServiceStatus {
public:
    virtual ~IAdServiceStatus() = default;
    virtual bool IsEnabled() const = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
