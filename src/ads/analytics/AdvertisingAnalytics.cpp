/*
 * Turns the ad events of four formats into analytics events and hands them to the analytics
 * service. Initialize and Dispose walk the same list of subscriptions, one adding and the other
 * removing. When an event fires, the method paired with it builds the matching record and tracks
 * it at once, on the caller's thread.
 */
#include "ads/analytics/AdvertisingAnalytics.h"

namespace Orvel::ToolKit::AdvertisementService {

// The record has no field for the format, so the format is a template argument, fixed by the event
// to which the method is subscribed.
template<AdFormatType Format> void AdvertisingAnalytics::SendAdClickEvent(IAd*, const AdEventArgs& args) {
    analyticsService.TrackEvent(AdClick(args, Format));
}

template<AdFormatType Format> void AdvertisingAnalytics::SendAdImpressionEvent(IAd*, const AdEventArgs& args) {
    // The atomic increment yields the new value, so a format's first impression is number 1, and
    // two that come at once get different numbers. A third interstitial reports 3 even if no
    // banner has shown.
    analyticsService.TrackEvent(AdImpression(args, Format, ++impressions[std::size_t(Format)]));
}

template<AdFormatType Format>
void AdvertisingAnalytics::SendAdImpressionRevenueEvent(IAd*, const RevenueAdEventArgs& args) {
    analyticsService.TrackEvent(AdImpressionRevenue(args, Format));
}

template<AdFormatType Format>
void AdvertisingAnalytics::SendAdMatchedRequestEvent(IAd*, const AdLoadingEventArgs& args) {
    analyticsService.TrackEvent(AdMatchedRequest(args, Format));
}

// Being the only list, it keeps adding and removing in step: a pair entered here is also taken off
// by Dispose.
void AdvertisingAnalytics::ForEachSubscription(auto visit) {
    using Self = AdvertisingAnalytics;
    using enum AdFormatType;
    visit(bannerEvents.BannerAdClicked, &Self::SendAdClickEvent<banner>);
    visit(interstitialEvents.InterstitialAdClicked, &Self::SendAdClickEvent<inter>);
    visit(rewardEvents.RewardAdClicked, &Self::SendAdClickEvent<reward>);
    visit(rewardedInterstitialEvents.RewardedInterstitialAdClicked, &Self::SendAdClickEvent<rewardedInterstitial>);

    visit(bannerEvents.AnalyticsBannerAdShowing, &Self::SendAdImpressionEvent<banner>);
    visit(interstitialEvents.InterstitialAdOpening, &Self::SendAdImpressionEvent<inter>);
    visit(rewardEvents.RewardAdOpening, &Self::SendAdImpressionEvent<reward>);
    visit(rewardedInterstitialEvents.RewardedInterstitialAdOpening, &Self::SendAdImpressionEvent<rewardedInterstitial>);

    // These two need methods of their own, because the events carry different record types and the
    // reports take nothing from them.
    visit(rewardEvents.RewardAdUserEarnedReward, &Self::SendRewardEvent);
    visit(rewardedInterstitialEvents.RewardedInterstitialAdUserEarnedReward, &Self::SendRewardedInterstitialEvent);

    visit(bannerEvents.AnalyticsBannerAdPaid, &Self::SendAdImpressionRevenueEvent<banner>);
    visit(interstitialEvents.InterstitialAdPaid, &Self::SendAdImpressionRevenueEvent<inter>);
    visit(rewardEvents.RewardAdPaid, &Self::SendAdImpressionRevenueEvent<reward>);
    visit(rewardedInterstitialEvents.RewardedInterstitialAdPaid,
          &Self::SendAdImpressionRevenueEvent<rewardedInterstitial>);

    visit(bannerEvents.BannerAdLoaded, &Self::SendAdMatchedRequestEvent<banner>);
    visit(interstitialEvents.InterstitialAdLoaded, &Self::SendAdMatchedRequestEvent<inter>);
    visit(rewardEvents.RewardAdLoaded, &Self::SendAdMatchedRequestEvent<reward>);
    visit(rewardedInterstitialEvents.RewardedInterstitialAdLoaded,
          &Self::SendAdMatchedRequestEvent<rewardedInterstitial>);

    // Failures share the method of the loads above; the message in the record tells which it was.
    visit(bannerEvents.BannerAdFailedToLoad, &Self::SendAdMatchedRequestEvent<banner>);
    visit(interstitialEvents.InterstitialAdFailedToLoad, &Self::SendAdMatchedRequestEvent<inter>);
    visit(rewardEvents.RewardAdFailedToLoad, &Self::SendAdMatchedRequestEvent<reward>);
    visit(rewardedInterstitialEvents.RewardedInterstitialAdFailedToLoad,
          &Self::SendAdMatchedRequestEvent<rewardedInterstitial>);
}

void AdvertisingAnalytics::Initialize() {
    ForEachSubscription([this](auto& event, auto method) { event.Add(this, method); });
}

void AdvertisingAnalytics::Dispose() {
    ForEachSubscription([this](auto& event, auto method) { event.Remove(this, method); });
}

AdServiceBuilder& BindAdAnalytics(AdServiceBuilder& builder) {
    builder.Container.Bind<AdvertisingAnalytics>().To<Corvane::IInitializable>();
    return builder;
}

} // namespace Orvel::ToolKit::AdvertisementService
