#pragma once
#include "ads/events/AdEventArgs.h"
#include "ads/events/AdEventTable.h"
#include "corvane/core/Event.h"

namespace Orvel::ToolKit::AdvertisementService {

class IAd;

/// The sender is the ad that reports; it lives at least until the subscriber returns.
template<class Record> using AdEvent = Corvane::Event<IAd*, const Record&>;

#define AD_EVENT(EVENT, RECORD, ...) AdEvent<RECORD> EVENT;
struct IBannerAdEvents {
    BANNER_AD_EVENTS(AD_EVENT)
    BANNER_ANALYTICS_EVENTS(AD_EVENT)
};
struct IInterstitialAdEvents {
    INTERSTITIAL_AD_EVENTS(AD_EVENT)
};
struct IRewardAdEvents {
    REWARD_AD_EVENTS(AD_EVENT)
};
struct IRewardedInterstitialAdEvents {
    REWARDED_INTERSTITIAL_AD_EVENTS(AD_EVENT)
};
#undef AD_EVENT

/// Where the game hears of ads; AdEventTable.h lists the events. Each comes on the main thread, in the dispatcher's
/// next update, to those who were subscribed when the ad reported it. A subscriber that throws is logged.
///
///     events.BannerAdLoaded.Add(this, &Strip::OnLoaded); // void OnLoaded(IAd*, const AdLoadingEventArgs&)
struct IAdvertisementEventsService : IRewardAdEvents,
                                     IBannerAdEvents,
                                     IInterstitialAdEvents,
                                     IRewardedInterstitialAdEvents {
    /// This one comes at once, inside the ad's Load, which also gets what a subscriber throws.
    AdEvent<AdEventArgs> OnStartLoadAd;
};

/// Where each ad says that it begins to load.
class IAdEventsHandler {
public:
    virtual ~IAdEventsHandler() = default;
    virtual void OnStartLoad(IAd* sender, const AdEventArgs& args) = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
