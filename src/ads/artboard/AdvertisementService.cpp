#include "ads/artboard/AdvertisementService.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;
using Ads::AdType;

AdvertisementService::AdvertisementService(Ads::IAdService& toolkitAdService, Ads::ICommonAdSettings& toolkitAdSettings,
                                           BannerArtboardService& bannerArtboardService,
                                           Ads::IAdServiceStatus& adServiceStatus)
    : toolkitAdService(toolkitAdService),
      toolkitAdSettings(toolkitAdSettings),
      bannerArtboardService(bannerArtboardService),
      adServiceStatus(adServiceStatus) {}

bool AdvertisementService::CanShowInterstitial() {
    return toolkitAdService.IsReadyAd(AdType::Interstitial) && adServiceStatus.IsEnabled();
}

AdResult AdvertisementService::ShowInterstitial() {
    if (!CanShowInterstitial()) return {};
    toolkitAdService.ShowAd(AdType::Interstitial);
    OnInterstitialAdShow();
    return {.Showed = true};
}

bool AdvertisementService::CanShowBanner() const {
    return toolkitAdSettings.BannerEnable() && adServiceStatus.IsEnabled() && bannerArtboardService.Initialized();
}

AdResult AdvertisementService::ShowBanner() {
    if (!CanShowBanner()) return {};
    bannerAdShowing = true;
    bannerArtboardService.SetActiveArtboard(true);
    bannerArtboardService.SetResizeStateAs(ResizeState::On);

    const bool isLoaded = toolkitAdService.IsReadyAd(AdType::Banner);
    toolkitAdService.ShowAd(AdType::Banner); // without one it notes the wish, or the room would stay empty
    if (isLoaded) OnBannerAdShow();
    return {.Showed = isLoaded};
}

void AdvertisementService::HideBanner(bool hideArtboard) {
    bannerAdShowing = false;
    bannerArtboardService.SetResizeStateAs(ResizeState::Off);
    if (hideArtboard) bannerArtboardService.SetActiveArtboard(false);
    toolkitAdService.HideBanner();
    OnBannerAdHide();
}

} // namespace Orvel::Template::Vizu
