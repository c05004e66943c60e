/*
 * Listens to the events of interstitial, rewarded and rewarded interstitial ads and tells a fixed
 * sentence for each. The listeners are added when Construct receives the event service, and what
 * they tell ends up in the story that a test compares.
 */
#include "ads/events/IAdvertisementEventsService.h"
#include "corvane/scene/Component.h"
#include "toolkit/scene/Toolkit.h"

namespace {

using namespace Corvane;
using namespace Orvel::ToolKit::AdvertisementService;

/// Its buttons are the game's own click components; this only tells what comes of them.
class AdsPage final : public Component {
    FIELDS(AdsPage)
public:
    void Construct(IAdvertisementEventsService& events) {
        Tell(events.InterstitialAdClosed, "The interstitial has closed");
        Tell(events.RewardAdUserEarnedReward, "The rewarded ad has given its reward");
        Tell(events.RewardAdFailedToShow, "The rewarded ad can't be shown");
        Tell(events.RewardedInterstitialAdUserEarnedReward, "The rewarded interstitial has given its reward");
        Tell(events.RewardedInterstitialAdFailedToShow, "The rewarded interstitial can't be shown");
    }

private:
    // The lambda keeps only the pointer, so the text has to be a literal. Toolkit::Tell is written
    // in full because the plain name would find this member.
    template<class Record> void Tell(AdEvent<Record>& event, const char* text) {
        event.Add(this, std::function([text](IAd*, const Record&) { Toolkit::Tell(text); }));
    }
};

Toolkit::PageTypes<AdsPage> types;

} // namespace
