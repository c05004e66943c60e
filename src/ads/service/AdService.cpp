/*
 * Opens advertising in stages. The constructor subscribes to the remote configuration; its arrival
 * runs Initialize, which sets up the settings and starts the health checker, and the checker's
 * event then starts the ad unit loader. Requests to show an ad or ask for one pass through IsOpen,
 * which needs both sdkInitialized and the application's switch, and then through ReadyAd, which
 * picks the loader's ad for the format. Banner size and visibility go to the loader without that
 * gate.
 */
#include "ads/service/AdService.h"

#include "ads/records/AdKeys.h"
#include "ads/service/InternetEvents.h"
#include "services/logging/LogFactory.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

AdService::AdService(Ref<ICoroutineRunner> coroutineRunner, ICommonAdvertisementServiceSettings& adSettings,
                     IAdServiceStatus& adServiceStatus, IAdDisplayOptions& adDisplayOptions,
                     Every<IAdNetwork> adNetworks, Configuration::RemoteState remoteState,
                     MultiAdUnitLoader& adUnitLoader, NetworkReachabilityService& networkReachabilityService,
                     Analytics::IAnalyticsService& analyticsService)
    : adSettings(adSettings),
      adServiceStatus(adServiceStatus),
      adDisplayOptions(adDisplayOptions),
      adUnitLoader(adUnitLoader),
      networkReachabilityService(networkReachabilityService),
      analyticsService(analyticsService),
      log(LogFactory::CreateFor<AdService>(LogTag)),
      healthChecker(coroutineRunner, adSettings, std::move(adNetworks)) {
    // The handler is added before the subscription below, because Initialize starts the checker
    // and its event has to find a listener.
    healthChecker.InitializationComplete.Add(this, &AdService::OnInitializationComplete);
    remoteState->Subscribe(this, &AdService::Initialize);
}

void AdService::Initialize(const std::string&, bool hasRemoteConfiguration) {
    if (!hasRemoteConfiguration) return;
    const int speed = networkReachabilityService.GetNetworkSpeed();
    analyticsService.TrackEvent(
        InternetStatusAtStartEvent(speed >= NetworkReachabilityService::UsableSpeed, float(speed)));
    // The health checker holds a reference to these same settings, so they are initialized before
    // it starts.
    adSettings.Initialize();
    healthChecker.Start();
}

void AdService::OnInitializationComplete() {
    // The event can come several times, as networks become ready one after another. The exchange
    // lets only the first one start the loader.
    if (!std::exchange(sdkInitialized, true)) adUnitLoader.StartAdvertisingLoader();
}

bool AdService::IsOpen() const {
    if (!sdkInitialized) {
        log.Debug("AdService not initialized");
        return false;
    }
    if (adServiceStatus.IsEnabled()) return true;
    log.Debug("AdService not enabled");
    return false;
}

IAd* AdService::ReadyAd(AdType adType) {
    MultiAdUnitLoader& loader = adUnitLoader;
    switch (adType) {
    case AdType::Banner: return loader.HasBannerAd() ? loader.Banner() : nullptr;
    case AdType::Interstitial: return loader.HasInterstitialAd() ? loader.Interstitial() : nullptr;
    case AdType::Rewarded: return loader.HasRewardAd() ? loader.RewardAd() : nullptr;
    case AdType::RewardedInterstitial:
        return loader.HasRewardedInterstitialAd() ? loader.RewardedInterstitialAd() : nullptr;
    default: throw OutOfRange(Format("adType can't be {0}", adType));
    }
}

bool AdService::IsReadyAd(AdType adType) {
    // This comes before the IsOpen check, so an early question already enables the banner loader,
    // even one about another format.
    StartBannerPreloading();
    return IsOpen() && ReadyAd(adType);
}

bool AdService::ShowAd(AdType adType) {
    StartBannerPreloading();
    if (!IsOpen()) return false;
    // While the service is closed, None has already returned false above; it throws only once the
    // service is open.
    if (adType == AdType::None) throw InvalidOperation("an ad without a format can't be shown");
    // Set before readiness is checked, so the wish to see a banner stays with the loader even when
    // this call returns false. HideBanner takes it back.
    if (adType == AdType::Banner) adUnitLoader.IsBannerAdShowing = true;

    if (IAd* ad = ReadyAd(adType)) {
        ad->Show();
        return true;
    }
    log.Debug("{0} not ready, advertisement service is enabled = {1}",
              adType == AdType::RewardedInterstitial ? "Rewarded interstitial" : EnumText(adType),
              adServiceStatus.IsEnabled());
    return false;
}

bool AdService::IsBannerAdShowing() const { return adUnitLoader.Banner() && adUnitLoader.Banner()->IsShowing(); }

void AdService::HideBanner() {
    adUnitLoader.IsBannerAdShowing = false;
    if (IBannerAd* banner = adUnitLoader.Banner()) banner->Hide();
}

float AdService::MeasureBanner(float (IBannerAdDescription::*measure)() const, const std::string& key) {
    StartBannerPreloading();
    // Without a loaded banner the last stored measurement answers. If a banner measured 150
    // pixels, 150 is returned until another is loaded and measured; with nothing stored under the
    // key, the result is -1.
    if (!adUnitLoader.HasBannerAd()) return Prefs::LocalPrefs().GetFloat(key, -1);
    const float pixels = (adUnitLoader.Banner()->*measure)();
    Prefs::LocalPrefs().SetFloat(key, pixels);
    return pixels;
}

float AdService::GetBannerHeightInPixels() {
    const float height = MeasureBanner(&IBannerAd::HeightInPixels, AdKeys::BannerHeightInPixels);
    log.Debug("GetBannerHeightInPixels {0} value {1}", adUnitLoader.HasBannerAd() ? "actual" : "cached", height);
    return height;
}

float AdService::GetBannerWidthInPixels() {
    return MeasureBanner(&IBannerAd::WidthInPixels, AdKeys::BannerWidthInPixels);
}

} // namespace Orvel::ToolKit::AdvertisementService
