#pragma once
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/Component.h"
#include "game/ads_glue/AdvertisementProvider.h"

namespace Orvel::Yumbalo {

/// A click on its element shows an ad that fills the screen, if one of its format is ready.
class AdCaller : public Corvane::Component, public Corvane::IPointerClick {
    FIELDS(AdCaller)
public:
    void Construct(AdvertisementProvider& provider) { advertisementProvider = &provider; }

protected:
    Corvane::Injected<AdvertisementProvider> advertisementProvider;
};

class InterstitalAdCaller final : public AdCaller {
    FIELDS(InterstitalAdCaller)
public:
    void OnPointerClick(const Corvane::PointerEvent&) override { advertisementProvider->ShowInterstitial(); }
};

class RewardAdCaller final : public AdCaller {
    FIELDS(RewardAdCaller)
public:
    void OnPointerClick(const Corvane::PointerEvent&) override { advertisementProvider->ShowReward(); }
};

class RewardInterstitialAdCaller final : public AdCaller {
    FIELDS(RewardInterstitialAdCaller)
public:
    void OnPointerClick(const Corvane::PointerEvent&) override { advertisementProvider->ShowRewardInterstitial(); }
};

} // namespace Orvel::Yumbalo
