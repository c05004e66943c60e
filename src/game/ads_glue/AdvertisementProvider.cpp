/*
 * Passes requests for ads on to two services and remembers in bannerAdShowing whether a banner is
 * up. ShowBanner and HideBanner set that flag; the handler for reloads, attached by Initialize,
 * goes by it.
 */
#include "game/ads_glue/AdvertisementProvider.h"

#include "services/logging/LogFactory.h"

namespace Orvel::Yumbalo {

AdvertisementProvider::AdvertisementProvider(Template::Vizu::AdvertisementService& adService,
                                             Ads::IAdService& toolkitAdService,
                                             Ads::IAdvertisementEventsService& advertisementEventsService)
    : adService(adService),
      toolkitAdService(toolkitAdService),
      advertisementEventsService(advertisementEventsService) {}

void AdvertisementProvider::Initialize() {
    advertisementEventsService.BannerAdLoaded.Add(this, &AdvertisementProvider::TryShowBannerAfterReload);
    advertisementEventsService.BannerAdLoaded.Add(this, &AdvertisementProvider::SetBannerSize);
}

void AdvertisementProvider::ShowBanner() {
    // A failed attempt leaves the flag as it was, so a banner that loads later doesn't appear by
    // itself.
    if (!adService.ShowBanner().Showed) return;
    bannerAdShowing = true;
    BannerShow();
}

void AdvertisementProvider::HideBanner() {
    // Cleared first, so that a ShowBannerAnew still under way finds false when it asks.
    bannerAdShowing = false;
    adService.HideBanner(false);
    BannerHide();
}

void AdvertisementProvider::SetBannerSize(Ads::IAd*, const Ads::AdLoadingEventArgs&) {
    const float share = MeasureBanner();
    ToolKit::LogFactory::CreateFor<AdvertisementProvider>().Info("PercentSize is {0}", share);
}

void AdvertisementProvider::TryShowBannerAfterReload(Ads::IAd*, const Ads::AdLoadingEventArgs&) {
    // The lambda reads the flag when it is called, not now. It holds this, so the provider must
    // outlive the task, which nobody awaits.
    if (bannerAdShowing) adService.ShowBannerAnew([this] { return bannerAdShowing; }).Forget();
}

} // namespace Orvel::Yumbalo
