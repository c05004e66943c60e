/*
 * Generates the operation bodies of the four format handlers from the event tables. HANDLER names
 * the class whose bodies are being written, and one of two macros turns a table row into a member
 * function. Both macros go through Tell, and TELL_ALL then also passes the shared pointers on to
 * the External twin.
 */
#include "ads/events/FormatEventsHandlers.h"

#include "ads/records/AdEnums.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

// Gets the record already dereferenced, so a report must not be null. A null sender is fine, since
// get() then just yields null.
template<class Handler, class Record>
static void Tell(const char* line, const AdEvent<Record>& event, const AdSender& sender, const Record& args) {
    LogFactory::CreateFor<Handler>(LogTag).Debug(line, args.NetworkName, args.Message);
    event.RaiseUnguarded(sender.get(), args);
}

// For rows without a twin: BannerEventsHandler declares no External member for its analytics
// events.
#define TELL_INSIDE(EVENT, RECORD, OPERATION, LINE)                                                                    \
    void HANDLER::OPERATION(const AdSender& sender, const AdReport<RECORD>& args) {                                    \
        Tell<HANDLER>("[{0}] " LINE, EVENT, sender, *args);                                                            \
    }
#define TELL_ALL(EVENT, RECORD, OPERATION, LINE)                                                                       \
    void HANDLER::OPERATION(const AdSender& sender, const AdReport<RECORD>& args) {                                    \
        Tell<HANDLER>("[{0}] " LINE, EVENT, sender, *args);                                                            \
        EVENT##External.RaiseUnguarded(sender, args);                                                                  \
    }

#define HANDLER BannerEventsHandler
BANNER_AD_EVENTS(TELL_ALL)
BANNER_ANALYTICS_EVENTS(TELL_INSIDE)
#undef HANDLER

#define HANDLER InterstitialEventsHandler
INTERSTITIAL_AD_EVENTS(TELL_ALL)
#undef HANDLER

#define HANDLER RewardEventsHandler
REWARD_AD_EVENTS(TELL_ALL)
#undef HANDLER

#define HANDLER RewardedInterstitialEventsHandler
REWARDED_INTERSTITIAL_AD_EVENTS(TELL_ALL)
#undef HANDLER

} // namespace Orvel::ToolKit::AdvertisementService
