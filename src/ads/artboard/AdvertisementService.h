#pragma once
#include "ads/artboard/BannerArtboardService.h"
#include "ads/records/ICommonAdSettings.h"
#include "ads/service/IAdService.h"
#include "corvane/core/Event.h"

namespace Orvel::Template::Vizu {

struct AdResult {
    bool Showed = false;
};

/// The two ads that get in the game's way: it shows an interstitial, and shows the banner with room made for it.
class AdvertisementService final {
public:
    AdvertisementService(Ads::IAdService& toolkitAdService, Ads::ICommonAdSettings& toolkitAdSettings,
                         BannerArtboardService& bannerArtboardService, Ads::IAdServiceStatus& adServiceStatus);

    Corvane::Event<> OnInterstitialAdShow, OnBannerAdShow, OnBannerAdHide;

    bool CanShowInterstitial();
    /// Doesn't wait for it to close.
    AdResult ShowInterstitial();

    bool CanShowBanner() const;
    /// Changes nothing unless CanShowBanner. Without a loaded banner it answers false, but makes room all the same, and
    /// the banner appears when it comes.
    AdResult ShowBanner();
    void HideBanner(bool hideArtboard);
    /// Whether the banner is wanted on the screen.
    bool BannerAdShowing() const { return bannerAdShowing; }

private:
    Ads::IAdService& toolkitAdService;
    Ads::ICommonAdSettings& toolkitAdSettings;
    BannerArtboardService& bannerArtboardService;
    Ads::IAdServiceStatus& adServiceStatus;
    bool bannerAdShowing = false;
};

} // namespace Orvel::Template::Vizu
