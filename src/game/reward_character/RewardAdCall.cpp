/*
 * Turns a tap into a request for one of two ad formats and notes, for the win screen's closing
 * event, where the tap came from.
 */
#include "game/reward_character/RewardAdCall.h"

#include "game/ads_glue/AdvertisementProvider.h"
#include "game/analytics/MiniGameEventData.h"

namespace Orvel::Yumbalo {

void RewardAdCall::Construct(AdvertisementProvider& provider, ToolKit::Configuration::IOptionsFactory& optionsFactory,
                             CloseWinScreenEventData& closeData) {
    advertisementProvider = &provider;
    useRewardInterstitial = &optionsFactory.CreateValueTypeOption(Key(), true);
    closeWinScreenEventData = &closeData;
}

void RewardAdCall::OnPointerClick(const Corvane::PointerEvent&) {
    if (useRewardInterstitial->Value())
        advertisementProvider->ShowRewardInterstitial();
    else
        advertisementProvider->ShowReward();
    // Written whether or not an ad came up, as neither call above reports back.
    // RewardManOnWinScreenCall empties it at level start.
    closeWinScreenEventData->useReward = source == InvokeSource::WinScreen ? "winScreen" : "gamePlay";
}

} // namespace Orvel::Yumbalo
