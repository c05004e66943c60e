#pragma once
#include "ads/events/FormatEventsHandlers.h"

namespace Corvane {
class Container;
}

namespace Orvel::ToolKit::AdvertisementService {

/// The hub: carries what the four handlers hear over to the main thread. It needs a CorvaneDispatcher in the world.
class AdEventsHandler final : public IAdvertisementEventsService, public IAdEventsHandler {
public:
    AdEventsHandler(IInterstitialEventsHandler& interstitialEvents, IRewardEventsHandler& rewardEvents,
                    IBannerEventsHandler& bannerEvents, IRewardedInterstitialEventsHandler& rewardedInterstitialEvents);

    void OnStartLoad(IAd* sender, const AdEventArgs& args) override { OnStartLoadAd.RaiseUnguarded(sender, args); }

private:
    template<class Record> void Forward(ExternalAdEvent<Record>& twin, const AdEvent<Record>& event);
};

/// Binds the four handlers, and the hub under all its interfaces.
void BindAdEvents(Corvane::Container& container);

} // namespace Orvel::ToolKit::AdvertisementService
