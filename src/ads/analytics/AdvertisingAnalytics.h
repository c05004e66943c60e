/*
 * Declares the listener that stands between the four formats' event handlers and the analytics
 * service. Construction only stores references; reports begin with Initialize and end with
 * Dispose. The sending methods share one piece of changing state, the impression counters, which
 * are atomic because ads may report on different threads.
 */
#pragma once
#include "ads/analytics/AdAnalyticEvents.h"
#include "ads/events/FormatEventsHandlers.h"
#include "ads/service/AdServiceBuilder.h"
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Reports each answer of the network, each impression, click, payment and reward, on the thread on which the ad does.
class AdvertisingAnalytics final : public Corvane::IInitializable, public Corvane::IDisposable {
public:
    // Each argument is kept by reference, so all five must outlive this object, and the handlers
    // must still exist when Dispose unsubscribes.
    AdvertisingAnalytics(IRewardedInterstitialEventsHandler& rewardedInterstitialEvents,
                         IInterstitialEventsHandler& interstitialEvents, IRewardEventsHandler& rewardEvents,
                         IBannerEventsHandler& bannerEvents, Analytics::IAnalyticsService& analyticsService)
        : rewardedInterstitialEvents(rewardedInterstitialEvents),
          interstitialEvents(interstitialEvents),
          rewardEvents(rewardEvents),
          bannerEvents(bannerEvents),
          analyticsService(analyticsService) {}

    void Initialize() override;
    /// It hears nothing more.
    void Dispose() override;

private:
    /// Calls `visit(event, method)` for each of its subscriptions.
    void ForEachSubscription(auto visit);

    template<AdFormatType> void SendAdClickEvent(IAd*, const AdEventArgs& args);
    template<AdFormatType> void SendAdImpressionEvent(IAd*, const AdEventArgs& args);
    template<AdFormatType> void SendAdImpressionRevenueEvent(IAd*, const RevenueAdEventArgs& args);
    template<AdFormatType> void SendAdMatchedRequestEvent(IAd*, const AdLoadingEventArgs& args);
    void SendRewardEvent(IAd*, const AdEventArgs&) { analyticsService.TrackEvent(AdReward()); }
    void SendRewardedInterstitialEvent(IAd*, const RewardedEventArgs&) {
        analyticsService.TrackEvent(AdRewardedInterstitial());
    }

    IRewardedInterstitialEventsHandler& rewardedInterstitialEvents;
    IInterstitialEventsHandler& interstitialEvents;
    IRewardEventsHandler& rewardEvents;
    IBannerEventsHandler& bannerEvents;
    Analytics::IAnalyticsService& analyticsService;
    // The size must grow with AdFormatType, since the enum's value is the index:
    // rewardedInterstitial is 3, the last slot. Counts start at zero and last as long as this
    // object.
    std::array<std::atomic<int>, 4> impressions{}; // by AdFormatType
};

AdServiceBuilder& BindAdAnalytics(AdServiceBuilder& builder);

} // namespace Orvel::ToolKit::AdvertisementService
