#pragma once
#include "ads/events/IAdvertisementEventsService.h"

// Where the ads of each format report, from any thread. An operation of AdEventTable.h writes its debug line, raises
// the handler's own event, which analytics hear, and then that event's twin "…External", which the hub hears. All this
// happens inside the call, and what a subscriber throws ends it and reaches the ad. A test plays the ad like this:
//
//     rewardEvents.HandleUserEarnedReward(nullptr, std::make_shared<RewardedEventArgs>());

namespace Orvel::ToolKit::AdvertisementService {

/// Sender and record as they can be kept for later.
using AdSender = std::shared_ptr<IAd>;
template<class Record> using AdReport = std::shared_ptr<const Record>;
template<class Record> using ExternalAdEvent = Corvane::Event<const AdSender&, const AdReport<Record>&>;

#define AD_OPERATION(EVENT, RECORD, OPERATION, LINE) void OPERATION(const AdSender&, const AdReport<RECORD>&);
#define AD_TWIN(EVENT, RECORD, ...) ExternalAdEvent<RECORD> EVENT##External;
class BannerEventsHandler final : public IBannerAdEvents {
public:
    BANNER_AD_EVENTS(AD_OPERATION)
    BANNER_ANALYTICS_EVENTS(AD_OPERATION)
    BANNER_AD_EVENTS(AD_TWIN)
};
class InterstitialEventsHandler final : public IInterstitialAdEvents {
public:
    INTERSTITIAL_AD_EVENTS(AD_OPERATION)
    INTERSTITIAL_AD_EVENTS(AD_TWIN)
};
class RewardEventsHandler final : public IRewardAdEvents {
public:
    REWARD_AD_EVENTS(AD_OPERATION)
    REWARD_AD_EVENTS(AD_TWIN)
};
class RewardedInterstitialEventsHandler final : public IRewardedInterstitialAdEvents {
public:
    REWARDED_INTERSTITIAL_AD_EVENTS(AD_OPERATION)
    REWARDED_INTERSTITIAL_AD_EVENTS(AD_TWIN)
};
#undef AD_OPERATION
#undef AD_TWIN

using IBannerEventsHandler = BannerEventsHandler;
using IInterstitialEventsHandler = InterstitialEventsHandler;
using IRewardEventsHandler = RewardEventsHandler;
using IRewardedInterstitialEventsHandler = RewardedInterstitialEventsHandler;

} // namespace Orvel::ToolKit::AdvertisementService
