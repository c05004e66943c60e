/*
 * Coordinates the ad service with the strip that makes room for the banner. Showing a banner first
 * records the wish and reserves the room, then asks for the ad; a banner that loads later is
 * measured and, if still wanted, shown anew. The flag bannerAdShowing holds the wish, not what is
 * visible, and links these paths.
 */
#include "ads/artboard/AdvertisementService.h"

#include "corvane/core/Waits.h"
#include "corvane/graphics/Screen.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;
using Ads::AdType;

AdvertisementService::AdvertisementService(Ads::IAdService& toolkitAdService, Ads::ICommonAdSettings& toolkitAdSettings,
                                           Ads::IAdvertisementEventsService& eventsService,
                                           BannerArtboardService& bannerArtboardService,
                                           Ads::IAdServiceStatus& adServiceStatus)
    : toolkitAdService(toolkitAdService),
      toolkitAdSettings(toolkitAdSettings),
      eventsService(eventsService),
      bannerArtboardService(bannerArtboardService),
      adServiceStatus(adServiceStatus) {}

void AdvertisementService::Initialize() {
    eventsService.BannerAdLoaded.Add(this, [this](Ads::IAd*, const Ads::AdLoadingEventArgs&) {
        MeasureSoon().Forget();
        if (bannerAdShowing) ShowBannerAnew([this] { return bannerAdShowing; }).Forget();
    });
}

Task<> AdvertisementService::MeasureSoon() {
    co_await Delay(1);
    MeasureBanner();
}

float AdvertisementService::MeasureBanner() {
    // A banner of 150 pixels on a screen 1000 high gives 0.15. The raw share is returned even when
    // the setter refuses to store it, as with a height of 0.
    const float share = toolkitAdService.GetBannerHeightInPixels() / float(Screen::height);
    BannerArtboardService::SetBannerScreenPercent(share);
    return share;
}

// The wish is asked for again after each wait, as it may change meanwhile. If it ends during the
// second frame, the banner stays hidden.
Task<> AdvertisementService::ShowBannerAnew(std::function<bool()> isWanted) {
    co_await NextFrame();
    if (!isWanted()) co_return;
    toolkitAdService.HideBanner();
    co_await NextFrame();
    if (isWanted()) toolkitAdService.ShowAd(AdType::Banner); // without one it notes the wish again
}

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

    // Read before ShowAd, so the result tells whether a banner was ready when the call came.
    const bool isLoaded = toolkitAdService.IsReadyAd(AdType::Banner);
    toolkitAdService.ShowAd(AdType::Banner); // without one it notes the wish, or the room would stay empty
    if (isLoaded) OnBannerAdShow();
    return {.Showed = isLoaded};
}

// Clearing the flag first makes a ShowBannerAnew started by a load give up at its next check. With
// hideArtboard false the strip stays active although the camera gets its full height back.
void AdvertisementService::HideBanner(bool hideArtboard) {
    bannerAdShowing = false;
    bannerArtboardService.SetResizeStateAs(ResizeState::Off);
    if (hideArtboard) bannerArtboardService.SetActiveArtboard(false);
    toolkitAdService.HideBanner();
    OnBannerAdHide();
}

void BindAdvertisementService(Container& container) {
    container.Bind<AdvertisementService>().To<IInitializable>().ToSelf();
    BindBannerArtboard(container);
}

} // namespace Orvel::Template::Vizu
