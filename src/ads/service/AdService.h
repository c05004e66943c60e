#pragma once
#include "ads/loaders/MultiAdUnitLoader.h"
#include "ads/records/IAdDisplayOptions.h"
#include "ads/service/AdNetworkHealthCheckerService.h"
#include "services/remote_config/RemoteState.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Starts networks and loaders once the remote configuration is there. Until the loaders run, and while the
/// application's switch is off, no ad is ready or shown; at any other time a value that isn't one format throws.
class AdService final : public IAdService {
public:
    AdService(Corvane::Ref<ICoroutineRunner> coroutineRunner, ICommonAdvertisementServiceSettings& adSettings,
              IAdServiceStatus& adServiceStatus, IAdDisplayOptions& adDisplayOptions,
              Corvane::Every<IAdNetwork> adNetworks, Configuration::RemoteState remoteState,
              MultiAdUnitLoader& adUnitLoader, NetworkReachabilityService& networkReachabilityService,
              Analytics::IAnalyticsService& analyticsService);

    AdSizeType BannerSize() const override { return adDisplayOptions.BannerAdSize().Size; }
    Ads::BannerPosition BannerPosition() const override { return adDisplayOptions.BannerPosition(); }
    bool IsBannerAdShowing() const override;

    bool IsReadyAd(AdType adType) override;
    bool ShowAd(AdType adType) override;
    void HideBanner() override;
    float GetBannerHeightInPixels() override;
    float GetBannerWidthInPixels() override;
    void StartBannerPreloading() override { adUnitLoader.IsBannerLoaderEnable = true; }

private:
    void Initialize(const std::string& id, bool hasRemoteConfiguration);
    void OnInitializationComplete();
    bool IsOpen() const;
    IAd* ReadyAd(AdType adType);
    float MeasureBanner(float (IBannerAdDescription::*measure)() const, const std::string& key);

    ICommonAdvertisementServiceSettings& adSettings;
    IAdServiceStatus& adServiceStatus;
    IAdDisplayOptions& adDisplayOptions;
    MultiAdUnitLoader& adUnitLoader;
    NetworkReachabilityService& networkReachabilityService;
    Analytics::IAnalyticsService& analyticsService;
    ILog& log;
    AdNetworkHealthCheckerService healthChecker;
    bool sdkInitialized = false;
};

} // namespace Orvel::ToolKit::AdvertisementService
