#pragma once
#include "ads/artboard/BannerArtboardService.h"
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/records/ICommonAdSettings.h"
#include "ads/service/IAdService.h"
#include "corvane/core/Event.h"

namespace Orvel::Template::Vizu {

struct AdResult {
    bool Showed = false;
};

/// The two ads that get in the game's way: it shows an interstitial, and shows the banner with room made for it.
class AdvertisementService final : public Corvane::IInitializable {
public:
    AdvertisementService(Ads::IAdService& toolkitAdService, Ads::ICommonAdSettings& toolkitAdSettings,
                         Ads::IAdvertisementEventsService& eventsService, BannerArtboardService& bannerArtboardService,
                         Ads::IAdServiceStatus& adServiceStatus);

    /// From now on it measures each banner that loads, and shows it anew if it is wanted. An application that does so
    /// itself binds the class under its own type only.
    void Initialize() override;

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

    /// The banner's share of the window's height. The game makes that much room from now on, if it can be true.
    float MeasureBanner();
    /// Lets a banner that has loaded take the place of the one that shows, after a frame without any. In either of
    /// these frames a screen may open that wants no banner.
    Corvane::Task<> ShowBannerAnew(std::function<bool()> isWanted);

private:
    Corvane::Task<> MeasureSoon();

    Ads::IAdService& toolkitAdService;
    Ads::ICommonAdSettings& toolkitAdSettings;
    Ads::IAdvertisementEventsService& eventsService;
    BannerArtboardService& bannerArtboardService;
    Ads::IAdServiceStatus& adServiceStatus;
    bool bannerAdShowing = false;
};

/// The wrapper, which is initialized, and its artboard.
void BindAdvertisementService(Corvane::Container& container);

} // namespace Orvel::Template::Vizu
