#pragma once
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/records/AdEnums.h"

namespace Orvel::Yumbalo {

/// Has a method called at each reward that is earned, with an ad of either format, as long as its owner lives.
template<class Owner> void OnReward(Ads::IAdvertisementEventsService& events, Owner* owner, void (Owner::*method)()) {
    auto call = [owner, method](Ads::IAd*, const Ads::AdEventArgs&) { (owner->*method)(); };
    events.RewardAdUserEarnedReward.Add(owner, call);
    events.RewardedInterstitialAdUserEarnedReward.Add(owner, call);
}

} // namespace Orvel::Yumbalo
