#pragma once
#include "ads/network/SdkAd.h"

namespace Orvel::ToolKit::AdvertisementService {

/// It is destroyed when it is closed. One that can't be shown stays as it is.
class FullScreenSdkAd : public SdkAd {
public:
    void Show() override;
    void Destroy() override;

protected:
    FullScreenSdkAd(const AdUnitId& id, SdkAdFormat format, const char* destroyLine, const Services& services);

private:
    void OnLoaded() override;
    void OnClosed() override;

    const char* const destroyLine;
};

class InterstitialAd final : public FullScreenSdkAd, public IInterstitialAd {
public:
    InterstitialAd(const AdUnitId& id, IInterstitialEventsHandler& events, const Services& services);
};

class RewardAd final : public FullScreenSdkAd, public IRewardAd {
public:
    RewardAd(const AdUnitId& id, IRewardEventsHandler& events, const Services& services);
};

class RewardedInterstitialAd final : public FullScreenSdkAd, public IRewardedInterstitialAd {
public:
    RewardedInterstitialAd(const AdUnitId& id, IRewardedInterstitialEventsHandler& events, const Services& services);

private:
    /// This format doesn't tell the reason.
    void OnShowFailed(const Sdk::AdError& error) override { SdkAd::OnShowFailed({error.code, ""}); }
};

} // namespace Orvel::ToolKit::AdvertisementService
