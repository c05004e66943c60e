/*
 * Forms the hub that repeats the events of the four formats' handlers for the rest of the
 * application. Its constructor subscribes to the external twin of each event, and each occurrence
 * is passed on to the hub's own event through SafeInvokeOnMainThread. Listeners here thus hear of
 * an ad by another path than the analytics, which subscribe to the handlers directly.
 */
#include "ads/events/AdEventsHandler.h"

#include "ads/events/EventTools.h"
#include "ads/records/AdEnums.h"
#include "corvane/core/Container.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

// The lambda keeps a reference to the event, not a copy, so the event must live as long as the
// subscription; the constructor passes the hub's own events.
template<class Record> void AdEventsHandler::Forward(ExternalAdEvent<Record>& twin, const AdEvent<Record>& event) {
    twin.Add(this, [&event](const AdSender& sender, const AdReport<Record>& args) {
        EventTools::SafeInvokeOnMainThread(event, sender, args, LogFactory::CreateFor<AdEventsHandler>(LogTag));
    });
}

AdEventsHandler::AdEventsHandler(IInterstitialEventsHandler& interstitialEvents, IRewardEventsHandler& rewardEvents,
                                 IBannerEventsHandler& bannerEvents,
                                 IRewardedInterstitialEventsHandler& rewardedInterstitialEvents) {
// Uses only a row's first column. Each block below names its source handler, so the one macro
// serves all four lists.
#define FORWARD(EVENT, ...) Forward(handler.EVENT##External, EVENT);
    {
        auto& handler = interstitialEvents;
        INTERSTITIAL_AD_EVENTS(FORWARD)
    }
    {
        auto& handler = rewardEvents;
        REWARD_AD_EVENTS(FORWARD)
    }
    {
        auto& handler = bannerEvents;
        BANNER_AD_EVENTS(FORWARD)
    }
    {
        auto& handler = rewardedInterstitialEvents;
        REWARDED_INTERSTITIAL_AD_EVENTS(FORWARD)
    }
#undef FORWARD
}

void BindAdEvents(Corvane::Container& container) {
    container.Bind<BannerEventsHandler>();
    container.Bind<InterstitialEventsHandler>();
    container.Bind<RewardEventsHandler>();
    container.Bind<RewardedInterstitialEventsHandler>();
    container.Bind<AdEventsHandler>()
        .To<IAdvertisementEventsService, IAdEventsHandler, IBannerAdEvents, IInterstitialAdEvents, IRewardAdEvents,
            IRewardedInterstitialAdEvents>();
}

} // namespace Orvel::ToolKit::AdvertisementService
