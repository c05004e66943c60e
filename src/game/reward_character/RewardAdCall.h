#pragma once
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/Component.h"
#include "services/options/OptionsFactory.h"

namespace Orvel::Yumbalo {

class AdvertisementProvider;
struct CloseWinScreenEventData;

enum class InvokeSource { GamePlay = 0, WinScreen = 1 };
ENUM_NAMES(InvokeSource, GamePlay, WinScreen)

/// The choice of the format as a record. The tap itself reads a plain truth value under the same key.
struct RewardAdConfig {
    FIELDS(RewardAdConfig, UseRewardInterstitial)
    bool UseRewardInterstitial = false;
};
struct RewardAdDefaultConfig {
    static constexpr RewardAdConfig Value{.UseRewardInterstitial = true};
};

/// A tap on the friend with the gift shows a rewarded ad, if one is ready: a rewarded interstitial, unless the server
/// says false under Key. The reward comes later, as an event of the ads.
class RewardAdCall final : public Corvane::Component, public Corvane::IPointerClick {
    FIELDS(RewardAdCall, source)
public:
    static ToolKit::AnalyticsKey Key() { return ToolKit::AppAnalyticsKey("ad", "rewardType"); }

    void Construct(AdvertisementProvider& advertisementProvider,
                   ToolKit::Configuration::IOptionsFactory& optionsFactory,
                   CloseWinScreenEventData& closeWinScreenEventData);
    void OnPointerClick(const Corvane::PointerEvent&) override;

private:
    InvokeSource source = InvokeSource::GamePlay;

    Corvane::Injected<AdvertisementProvider> advertisementProvider;
    Corvane::Injected<ToolKit::Configuration::IOptions<bool>> useRewardInterstitial;
    Corvane::Injected<CloseWinScreenEventData> closeWinScreenEventData;
};

} // namespace Orvel::Yumbalo
