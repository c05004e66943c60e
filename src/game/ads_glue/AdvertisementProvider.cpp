#include "game/ads_glue/AdvertisementProvider.h"

#include "corvane/core/Waits.h"
#include "corvane/graphics/Camera.h"
#include "services/logging/LogFactory.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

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
    if (!adService.ShowBanner().Showed) return;
    bannerAdShowing = true;
    BannerShow();
}

void AdvertisementProvider::HideBanner() {
    bannerAdShowing = false;
    adService.HideBanner(false);
    BannerHide();
}

float AdvertisementProvider::MeasureBanner() {
    const float share = toolkitAdService.GetBannerHeightInPixels() / float(Screen::height);
    Template::Vizu::BannerArtboardService::SetBannerScreenPercent(share);
    return share;
}

void AdvertisementProvider::SetBannerSize(Ads::IAd*, const Ads::AdLoadingEventArgs&) {
    const float share = MeasureBanner();
    ToolKit::LogFactory::CreateFor<AdvertisementProvider>().Info("PercentSize is {0}", share);
}

void AdvertisementProvider::TryShowBannerAfterReload(Ads::IAd*, const Ads::AdLoadingEventArgs&) {
    if (bannerAdShowing) ShowBannerWithDelay().Forget();
}

/// In either of these frames a screen may open that wants no banner.
Task<> AdvertisementProvider::ShowBannerWithDelay() {
    co_await NextFrame();
    if (!bannerAdShowing) co_return;
    toolkitAdService.HideBanner();
    co_await NextFrame();
    if (bannerAdShowing) toolkitAdService.ShowAd(Ads::AdType::Banner); // without one it notes the wish again
}

} // namespace Orvel::Yumbalo
