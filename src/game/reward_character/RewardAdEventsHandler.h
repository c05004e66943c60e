/*
 * Subscribes a logging function to both rewarded formats, each with its own text, so the log tells
 * which format paid out.
 */
#pragma once
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/records/AdEnums.h"
#include "corvane/scene/Component.h"
#include "services/logging/LogFactory.h"

namespace Orvel::Yumbalo {

/// Writes each earned reward into the log.
class RewardAdEventsHandler final : public Corvane::Component {
    FIELDS(RewardAdEventsHandler)
public:
    void Construct(Ads::IAdvertisementEventsService& events) {
        events.RewardAdUserEarnedReward.Add(this, Logs("Reward Gained"));
        events.RewardedInterstitialAdUserEarnedReward.Add(this, Logs("Reward Interstital Gained"));
    }

private:
    // The lambda keeps the pointer and no copy of the text, so pass literals or text that outlives
    // the subscription.
    static std::function<void(Ads::IAd*, const Ads::AdEventArgs&)> Logs(const char* text) {
        return [text](Ads::IAd*, const Ads::AdEventArgs&) {
            ToolKit::LogFactory::CreateFor<RewardAdEventsHandler>().Info(text);
        };
    }
};

} // namespace Orvel::Yumbalo
